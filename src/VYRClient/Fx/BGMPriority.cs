namespace VYRClient;

/// <summary>Priority of background music. If several priorities have music, only the highest one plays.</summary>
public enum BGMPriority { None, Field, Battle, Event, MAX }
