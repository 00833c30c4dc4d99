namespace Engine;

/// <summary>One file in a bundle: the position of its packed bytes, and the MD5 of the unpacked file.</summary>
public readonly record struct BundleEntry(string File, long Offset, int PackedSize, int Size, string Hash);
