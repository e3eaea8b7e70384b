export interface MiniGameSystemInfo {
  readonly model?: string;
  readonly system?: string;
  readonly brand?: string;
  readonly networkType?: string;
  /** With what the host has launched the client. */
  readonly scene?: number;
  readonly shareTicket?: string;
  readonly pt?: string;
  readonly fromAppId?: string;
  readonly query?: Readonly<Record<string, unknown>>;
}

/** A button of the host above the game. */
export interface HostButton {
  show(): void;
  hide(): void;
  destroy(): void;
}

interface Rectangle {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

/**
 * What parts of the game that aren't built yet are asked, and what they answer until then: taps are told so, and what would
 * open by itself stays silent. Whoever builds one lets the game answer instead and deletes its entry here; at the end this file
 * is empty and goes.
 */
export const later = {
  /** Mini-game hosts. A text means that the step has failed. */
  miniGame: {
    wxCheckForUpdate: async (): Promise<string | undefined> => undefined,
    qqCheckForUpdate: async (): Promise<void> => {},
    wxInit: async (): Promise<string | undefined> => undefined,
    qqInit: async (): Promise<string | undefined> => undefined,
    /** Files that the host has kept: its folder of downloads, and its own cache. */
    removeDownloads: async (): Promise<void> => {},
    clearFileCache: async (): Promise<void> => {},
    /** Address of the player's picture on WeChat. */
    getAvatarUrl: (): string => '',
    /** Whether the player lets the game know who he is on the host. */
    isProfileShared: async (): Promise<boolean> => false,
    /** What the host tells of him then. */
    getUserInfo: async (): Promise<unknown> => undefined,
    getSystemInfo: (): MiniGameSystemInfo => ({}),
    /** Lays the host's button over a place. It asks the player for his profile, and tells nothing when he refuses. */
    createUserInfoButton: (_place: Rectangle, _callback: (profile?: object, data?: unknown) => void): HostButton | undefined =>
      undefined,
  },
};
