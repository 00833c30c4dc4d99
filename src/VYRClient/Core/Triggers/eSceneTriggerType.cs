namespace VYRClient;

/// <summary>The events of <see cref="SceneTrigger"/>: a scene has loaded, or is being unloaded. Loading is not used.</summary>
public enum eSceneTriggerType { Load, Unload, Loading }
