namespace VYRClient;

/// <summary>Contents of an item's tooltip: its stats, or where to get it.</summary>
public enum eToolTipType { None, Stat, GetInfo }
