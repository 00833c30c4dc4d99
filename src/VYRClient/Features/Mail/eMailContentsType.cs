namespace VYRClient;

/// <summary>Whether a mail contains an item.</summary>
public enum eMailContentsType { None, ItemEnclose, TextOnly, _MAX_ }
