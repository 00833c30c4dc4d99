/*
 * Inherits its open and close handling, glow included, unchanged from ZoneNPCBehavior_BoxBase.
 */
namespace VYRClient;

public abstract class ZoneNPCBehavior_GateBase<T> : ZoneNPCBehavior_BoxBase<T> where T : ZoneNPCBehavior_GateBase<T>, new();
