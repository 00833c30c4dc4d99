namespace VYRShareLib;

/// <summary>A wanted quest, which NPCs give repeatedly, or a guide quest, which leads to the NPC who completes wanted quests.</summary>
[TableRecord]
public partial class ZoneQuestData : LevelQuestData
{
    [Index(200), RefersTo("BaseData.characterId")] public virtual int acceptNpc { get; set; }
    [Index(201), RefersTo("BaseData.characterId")] public virtual int completeNpc { get; set; }
    [Index(202)] public virtual int defaultId { get; set; } // the first quest of its chain, whose category members and isHide hold for the whole chain
    [Index(203)] public virtual int step { get; set; } // from 1
    [Index(204)] public virtual string? texture { get; set; } // portrait of the wanted character
    [Index(205), RefersTo("ZoneSettingData.zoneId")] public virtual int categoryZoneID { get; set; }
    [Index(206)] public virtual int categoryAreaID { get; set; }
    [Index(207)] public virtual int categoryRecommendLv { get; set; }
    [Index(208), TextKey] public virtual string? questTypeStringValue { get; set; } // name of the hunted race
    [Index(209)] public virtual eZoneQuestCategory zoneQuestCategory { get; set; }
    [Index(210)] public virtual bool isHide { get; set; }

    public override eQuestCategory questCategory => zoneQuestCategory == eZoneQuestCategory.Guide ? eQuestCategory.ZoneGuide : eQuestCategory.Zone;
}
