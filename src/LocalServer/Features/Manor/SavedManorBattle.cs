using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

/// <summary>Saved state of a manor's battle, with which it continues after a restart of the servers.</summary>
public sealed class SavedManorBattle : SavedBattle
{
    /// <summary>Id of the guild that last took the guardian in this battle; null if none has.</summary>
    public long? TakerId { get; set; }

    /// <summary>HP that the guardian has lost since it spawned.</summary>
    public int GuardianDamage { get; set; }

    public bool IsBossSlain { get; set; }

    [JsonConverter(typeof(RecordListConverter<MemberInfo>))]
    public List<MemberInfo> BlueScores { get; set; } = [];

    [JsonConverter(typeof(RecordListConverter<MemberInfo>))]
    public List<MemberInfo> RedScores { get; set; } = [];
}
