/*
 * Passes the arguments to Measures.Run, whose result becomes the exit code.
 */
using Vaskel.Bench;

return Measures.Run(args);
