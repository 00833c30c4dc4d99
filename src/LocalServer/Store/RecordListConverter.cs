/*
 * Maps a list to a JSON array by looping over it and handing each element to one shared
 * RecordConverter, which handles a single base64 string.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace LocalServer;

/// <summary>Stores records as a JSON array, each with <see cref="RecordConverter{T}"/>.</summary>
sealed class RecordListConverter<T> : JsonConverter<List<T>> where T : class
{
    static readonly RecordConverter<T> One = new();

    public override List<T> Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        if (reader.TokenType != JsonTokenType.StartArray)
            throw new JsonException();
        var records = new List<T>();
        // Stops at the first token that is not a string. So [] gives an empty list, while a null
        // or a number among the elements ends the loop and throws below.
        while (reader.Read() && reader.TokenType == JsonTokenType.String)
            records.Add(One.Read(ref reader, typeof(T), options));
        return reader.TokenType == JsonTokenType.EndArray ? records : throw new JsonException();
    }

    public override void Write(Utf8JsonWriter writer, List<T> value, JsonSerializerOptions options)
    {
        writer.WriteStartArray();
        foreach (var record in value)
            One.Write(writer, record, options);
        writer.WriteEndArray();
    }
}
