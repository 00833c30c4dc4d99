namespace VYRClient;

/// <summary>Whether a mail brings goods.</summary>
public enum eMailContentsType { None, ItemEnclose, TextOnly, _MAX_ }
