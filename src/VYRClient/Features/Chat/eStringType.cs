namespace VYRClient;

/// <summary>Kind of letters or digits in a text; Mix for several kinds.</summary>
public enum eStringType { None, Korean, English, Numeric, Mix }
