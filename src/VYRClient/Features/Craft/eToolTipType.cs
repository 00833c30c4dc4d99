namespace VYRClient;

/// <summary>What the tooltip of an item tells: its stats, or where to get it.</summary>
public enum eToolTipType { None, Stat, GetInfo }
