namespace VYRClient;

/// <summary>The slots for a model's modules. That of the bones stays empty.</summary>
public enum eModuleType { Bone, Animation, Effect, __MAX__ }
