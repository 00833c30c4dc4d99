/*
 * Ends a run when a step throws it, as ScriptedRun.Play catches and logs it.
 */
namespace TestSupport;

public sealed class RunException(string message) : Exception(message);
