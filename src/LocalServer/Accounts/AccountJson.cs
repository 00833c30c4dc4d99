using System.Text.Json.Serialization;

namespace LocalServer;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(Account))]
sealed partial class AccountJson : JsonSerializerContext;
