namespace VYRClient;

/// <summary>What letters a text is made of.</summary>
public enum eStringType { None, Korean, English, Numeric, Mix }
