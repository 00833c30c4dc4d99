namespace VYRClient;

/// <summary>Slots for a model's modules. No module uses <see cref="Bone"/>.</summary>
public enum eModuleType { Bone, Animation, Effect, __MAX__ }
