import '../overseas/firstConfig';
