namespace VYRShareLib;

/// <summary>Interaction of players with a monster, NPC or field object.</summary>
[TableRecord]
public partial class InteractionData
{
    [Index(1)] public virtual bool isNotPickable { get; set; }
    [Index(2)] public virtual string? behaviour { get; set; } // behaviour tree under Data/Event/
    [Index(3)] public virtual byte interactionDist { get; set; } // metres; 0 means 2
    [Index(4), RefersTo("ZoneSettingData.zoneId")] public virtual int[]? enterZone { get; set; } // zones it leads to
    [Index(5)] public virtual short doorId { get; set; } // gate of the pass area, 1 to 63
    [Index(6)] public virtual byte doorState { get; set; } // above 0 is open at first
    [Index(7)] public virtual float interactionTime { get; set; } // seconds to collect from it
    [Index(8)] public virtual int talkId { get; set; }
    [Index(9), RefersTo("EffectData.id")] public virtual int indicatorEffectID { get; set; } // marker above it; goes before that of its kind
    [Index(10)] public virtual string? mapIconSprite { get; set; }
    [Index(11)] public virtual string? radarIcon { get; set; }
    [Index(12), TextKey] public virtual string? DialogueKEY { get; set; } // what it says now and then
    [Index(13), TextKey] public virtual string? npcdescription { get; set; } // its title
    [Index(14)] public virtual string? IconSprite { get; set; }
}
