namespace VYRClient;

/// <summary>Types of characters in a text.</summary>
public enum eStringType { None, Korean, English, Numeric, Mix }
