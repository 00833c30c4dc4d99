namespace VYRClient;

/// <summary>Whose music plays: the highest that has some.</summary>
public enum BGMPriority { None, Field, Battle, Event, MAX }
