namespace VYRClient;

/// <summary>Which of a character's values have changed.</summary>
public enum eStatEvent { All, Stat, HP, Level, Exp, Chao }
