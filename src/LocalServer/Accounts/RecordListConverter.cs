/*
 * Stores a list of records in JSON as an array of base64 strings, each holding one record in the
 * binary form of the shared serializer. Read and Write mirror each other, so a change to one needs
 * the same change to the other.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

/// <summary>Keeps records as they travel, so that a record which gains fields still reads old files.</summary>
sealed class RecordListConverter<T> : JsonConverter<List<T>> where T : class
{
    static readonly VYRShareLibSerializer Codec = new();

    public override List<T> Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        if (reader.TokenType != JsonTokenType.StartArray) throw new JsonException();
        var records = new List<T>();
        while (reader.Read() && reader.TokenType == JsonTokenType.String) records.Add(ReadRecord(reader.GetBytesFromBase64()));
        // The loop stops at the first token that is not a string, so a null or an object among the
        // records ends in an exception, not in a shortened list.
        return reader.TokenType == JsonTokenType.EndArray ? records : throw new JsonException();
    }

    public override void Write(Utf8JsonWriter writer, List<T> value, JsonSerializerOptions options)
    {
        writer.WriteStartArray();
        foreach (var record in value)
        {
            var bytes = new ByteStream(256);
            Codec.Serialize(bytes, record);
            writer.WriteBase64StringValue(bytes.Written);
        }
        writer.WriteEndArray();
    }

    static T ReadRecord(byte[] bytes)
    {
        try
        {
            return (T)Codec.Deserialize(bytes, typeof(T));
        }
        catch (WireFormatException error)
        {
            throw new JsonException($"{typeof(T).Name}: {error.Message}", error);
        }
    }
}
