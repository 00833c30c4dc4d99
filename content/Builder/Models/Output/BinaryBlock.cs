using System.Buffers.Binary;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text.Json;

namespace Builder.Models;

/// <summary>The binary data of a glTF file, with the buffer views and accessors that describe it.</summary>
sealed class BinaryBlock
{
    public const int Byte = 5120, UnsignedByte = 5121, Short = 5122, UnsignedShort = 5123, Float = 5126;

    readonly MemoryStream _bytes = new();
    readonly List<(int Start, int Length, int Target, int Stride)> _views = [];
    readonly List<(int View, int Kind, string Type, int Count, bool Normalized, float[]? Low, float[]? High)> _accessors = [];

    public byte[] Bytes => _bytes.ToArray();

    /// <summary>Adds values and an accessor for them, and returns the accessor's index.</summary>
    /// <param name="kind">Type of each number, such as <see cref="Float"/>.</param>
    /// <param name="target">The glTF code for vertices or for indices, if the values belong to a mesh; otherwise 0.</param>
    /// <param name="perElement">How many of <paramref name="values"/> form one element.</param>
    /// <param name="stride">Bytes from one element to the next; 0 if the elements are tightly packed.</param>
    public int Add<T>(ReadOnlySpan<T> values, int kind, string type, int target = 0, bool normalized = false, int perElement = 1, int stride = 0,
        float[]? low = null, float[]? high = null) where T : unmanaged
    {
        var start = (int)_bytes.Length;
        _bytes.Write(MemoryMarshal.AsBytes(values));
        _views.Add((start, (int)_bytes.Length - start, target, stride));
        while (_bytes.Length % 4 != 0)
        {
            _bytes.WriteByte(0);
        }
        _accessors.Add((_views.Count - 1, kind, type, values.Length / perElement, normalized, low, high));
        return _accessors.Count - 1;
    }

    public int AddVectors(ReadOnlySpan<Vector3> values, int target = 0)
    {
        var low = values[0];
        var high = values[0];
        foreach (var value in values)
        {
            low = Vector3.Min(low, value);
            high = Vector3.Max(high, value);
        }
        return Add(values, Float, "VEC3", target, low: [low.X, low.Y, low.Z], high: [high.X, high.Y, high.Z]);
    }

    /// <summary>Adds directions with one byte per axis, and a fourth byte for alignment.</summary>
    public int AddDirections(Vector3[] values, int target)
    {
        var packed = new List<sbyte>(values.Length * 4);
        foreach (var value in values)
        {
            var rounded = Vector3.Round(value * sbyte.MaxValue);
            packed.AddRange([(sbyte)rounded.X, (sbyte)rounded.Y, (sbyte)rounded.Z, 0]);
        }
        return Add<sbyte>(CollectionsMarshal.AsSpan(packed), Byte, "VEC3", target, normalized: true, perElement: 4, stride: 4);
    }

    /// <summary>Writes the lists of accessors, buffer views and buffers.</summary>
    public void Describe(Utf8JsonWriter json)
    {
        json.WriteStartArray("accessors");
        foreach (var (view, kind, type, count, normalized, low, high) in _accessors)
        {
            json.WriteStartObject();
            json.WriteNumber("bufferView", view);
            json.WriteNumber("componentType", kind);
            if (normalized)
                json.WriteBoolean("normalized", true);
            json.WriteNumber("count", count);
            json.WriteString("type", type);
            WriteNumbers(json, "min", low);
            WriteNumbers(json, "max", high);
            json.WriteEndObject();
        }
        json.WriteEndArray();

        json.WriteStartArray("bufferViews");
        foreach (var (start, length, target, stride) in _views)
        {
            json.WriteStartObject();
            json.WriteNumber("buffer", 0);
            json.WriteNumber("byteOffset", start);
            json.WriteNumber("byteLength", length);
            if (stride != 0)
                json.WriteNumber("byteStride", stride);
            if (target != 0)
                json.WriteNumber("target", target);
            json.WriteEndObject();
        }
        json.WriteEndArray();

        json.WriteStartArray("buffers");
        json.WriteStartObject();
        json.WriteNumber("byteLength", _bytes.Length);
        json.WriteEndObject();
        json.WriteEndArray();
    }

    public static void WriteNumbers(Utf8JsonWriter json, string name, ReadOnlySpan<float> values)
    {
        if (values.Length == 0)
            return;
        json.WriteStartArray(name);
        foreach (var value in values)
        {
            json.WriteNumberValue(value);
        }
        json.WriteEndArray();
    }

    /// <summary>Returns the whole file: header, JSON chunk and binary chunk.</summary>
    public byte[] Pack(ReadOnlySpan<byte> json)
    {
        const uint Magic = 0x46546C67, Version = 2, JsonChunk = 0x4E4F534A, BinaryChunk = 0x004E4942;
        const int FileHeader = 12, ChunkHeader = 8, TextStart = FileHeader + ChunkHeader;
        // Each chunk is padded to a multiple of four bytes, the text with spaces.
        var textLength = (json.Length + 3) / 4 * 4;
        var textEnd = TextStart + textLength;
        var binary = _bytes.ToArray();
        var file = new byte[textEnd + ChunkHeader + binary.Length];
        WriteNumbers(file, Magic, Version, (uint)file.Length, (uint)textLength, JsonChunk);
        json.CopyTo(file.AsSpan(TextStart));
        file.AsSpan(TextStart + json.Length, textLength - json.Length).Fill((byte)' ');
        WriteNumbers(file.AsSpan(textEnd), (uint)binary.Length, BinaryChunk);
        binary.CopyTo(file, textEnd + ChunkHeader);
        return file;
    }

    static void WriteNumbers(Span<byte> to, params ReadOnlySpan<uint> values)
    {
        for (var i = 0; i < values.Length; i++)
        {
            BinaryPrimitives.WriteUInt32LittleEndian(to[(i * 4)..], values[i]);
        }
    }
}
