namespace Engine;

/// <summary>One file in a bundle: where its packed bytes lie, and the MD5 of the file itself.</summary>
public readonly record struct BundleEntry(string File, long Offset, int PackedSize, int Size, string Hash);
