namespace VYRShareLib;

/// <summary>The description of a class in character creation.</summary>
[TableRecord]
public class LobbyData
{
    [Index(0)] public virtual int classSelect { get; set; } // an eCharacterClassType
    [Index(1), TextKey] public virtual string? className { get; set; }
    [Index(2)] public virtual float attackGraph { get; set; }
    [Index(3)] public virtual float defenceGraph { get; set; }
    [Index(4), RefersTo("EffectData.id")] public virtual int onSelectEffectId { get; set; }
}
