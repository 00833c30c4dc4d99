namespace VYRClient;

/// <summary>Kind of letters or digits in a text. None: it has none of these kinds; Mix: it has several.</summary>
public enum eStringType { None, Korean, English, Numeric, Mix }
