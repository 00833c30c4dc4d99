namespace VYRClient;

/// <summary>What has changed of a character.</summary>
public enum eStatEvent { All, Stat, HP, Level, Exp, Chao }
