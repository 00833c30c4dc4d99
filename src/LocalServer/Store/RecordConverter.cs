/*
 * Stores a record as one base64 JSON string holding its VYRShareLib bytes, so the JSON never shows
 * the record's fields.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

/// <summary>Stores a record in the format of the network messages, which tolerates new fields.</summary>
sealed class RecordConverter<T> : JsonConverter<T> where T : class
{
    static readonly VYRShareLibSerializer Codec = new();

    public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        try
        {
            return (T)Codec.Deserialize(reader.GetBytesFromBase64(), typeof(T));
        }
        catch (WireFormatException error)
        {
            // Rethrows bytes that the codec rejects as the exception that JSON readers use for bad
            // input, adding the record type because the codec's message alone may not name it.
            throw new JsonException($"{typeof(T).Name}: {error.Message}", error);
        }
    }

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options)
    {
        var bytes = new ByteStream(256);
        Codec.Serialize(bytes, value);
        writer.WriteBase64StringValue(bytes.Written);
    }
}
