using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

/// <summary>How far a manor's battle has come.</summary>
public sealed class SavedManorBattle : SavedBattle
{
    /// <summary>The guild that has taken the guardian last; none while it is the owner's or nobody's.</summary>
    public long? TakerId { get; set; }

    /// <summary>The life that the guardian has lost since it rose.</summary>
    public int GuardianDamage { get; set; }

    public bool IsBossSlain { get; set; }

    [JsonConverter(typeof(RecordListConverter<MemberInfo>))]
    public List<MemberInfo> BlueScores { get; set; } = [];

    [JsonConverter(typeof(RecordListConverter<MemberInfo>))]
    public List<MemberInfo> RedScores { get; set; } = [];
}
