// For pages without the boot, whose first script has it already
import '../missing';
