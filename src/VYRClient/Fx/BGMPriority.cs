namespace VYRClient;

/// <summary>Importance of music: the highest priority that has some plays.</summary>
public enum BGMPriority { None, Field, Battle, Event, MAX }
