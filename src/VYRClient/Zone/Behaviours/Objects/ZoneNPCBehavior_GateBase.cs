namespace VYRClient;

/// <summary>A gate opens and closes as a box does.</summary>
public abstract class ZoneNPCBehavior_GateBase<T> : ZoneNPCBehavior_BoxBase<T> where T : ZoneNPCBehavior_GateBase<T>, new();
