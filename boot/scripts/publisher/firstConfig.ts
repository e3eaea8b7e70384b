import '../firstConfig';
