namespace VYRClient;

/// <summary>Priority of background music. When a piece ends, the playlist with the highest priority plays next.</summary>
public enum BGMPriority { None, Field, Battle, Event, MAX }
