using System.Text;

namespace Engine;

public sealed class TextAsset(string name, byte[] bytes) : Asset
{
    string? _text;

    public override string Name { get; set; } = name;
    public byte[] Bytes { get; } = bytes;

    /// <summary>The bytes as UTF-8, without a byte-order mark.</summary>
    public string Text => _text ??= Encoding.UTF8.GetString(Bytes.AsSpan().StartsWith("\uFEFF"u8) ? Bytes.AsSpan(3) : Bytes);
}
