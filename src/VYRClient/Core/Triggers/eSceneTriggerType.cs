namespace VYRClient;

/// <summary>Changes of a scene that <see cref="SceneTrigger"/> reports.</summary>
public enum eSceneTriggerType { Load, Unload, Loading }
