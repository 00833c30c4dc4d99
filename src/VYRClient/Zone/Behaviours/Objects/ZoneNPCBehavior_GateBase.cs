namespace VYRClient;

/// <summary>A gate, which opens and closes like a box.</summary>
public abstract class ZoneNPCBehavior_GateBase<T> : ZoneNPCBehavior_BoxBase<T> where T : ZoneNPCBehavior_GateBase<T>, new();
