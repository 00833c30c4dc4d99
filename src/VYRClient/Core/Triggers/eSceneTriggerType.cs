namespace VYRClient;

/// <summary>What happens to a scene when its trigger reports it.</summary>
public enum eSceneTriggerType { Load, Unload, Loading }
