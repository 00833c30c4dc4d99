using System.Text.Json.Serialization;

namespace LocalServer;

[JsonSourceGenerationOptions(WriteIndented = true)]
[JsonSerializable(typeof(Account))]
sealed partial class AccountJson : JsonSerializerContext;
