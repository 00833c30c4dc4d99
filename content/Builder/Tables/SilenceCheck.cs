using VYRShareLib;

namespace Builder.Tables;

/// <summary>Rows that the game reads without a word, and that then do nothing.</summary>
static class SilenceCheck
{
    /// <summary>The whole zone.</summary>
    const short WholeZone = 1000;

    /// <param name="tables">linked, as the client has them</param>
    public static IEnumerable<string> FindMistakes(DataManager tables) =>
    [
        .. from quest in tables.loaderQuest.QuestDataDict.Values
           where quest.questType == eQuestType.NpcInteraction && tables.loaderEventTrigger.GetNPCTalkTriggerDatas((int)quest.completeValue).All(row => row.resultType == eNPCTalkResultType.None)
           select $"EventTriggerData.json [Id {quest.completeValue}].resultType: a row of this talk needs \"Talk_Complete\", or the quest {quest.questId} never goes on",
        .. from quest in tables.loaderQuest.QuestDataDict.Values.OfType<ZoneQuestData>()
           where quest is { questCategory: eQuestCategory.Zone, acceptNpc: > 0 } && tables.GetCharacterStatData(quest.acceptNpc)?.Npc?.npcType != eNPCType.RepeatQuestNPC
           select $"Quest_Zone.json [questId {quest.questId}].acceptNpc: {quest.acceptNpc} offers no wanted quests, as its npcType is not \"RepeatQuestNPC\"",
        .. from monster in tables.loaderCharBaseStat._charStatDatatDict!.Values
           where monster is { Type: eCharacterStatType.Monster, HasAi: false, Ai.useSkillGroupId: > 0 }
           select $"MonsterStat.json [characterId {monster.Base!.characterId}].useSkillGroupId: it uses no skill without \"mobAi\": 1",
        .. from zone in tables.loaderZoneSetting.GetZoneSettingData().Values
           where tables.loaderArea.GetAreaData((short)zone.zoneId, WholeZone) == null
           select $"ZoneSpawnData/{zone.spawnerName}_area.csv: the zone {zone.zoneId} needs an area {WholeZone} that covers all of it",
        .. from zone in tables.loaderZoneSetting.GetZoneSettingData().Values
           where !zone.areaSettingData.Exists(area => area.areaId == WholeZone)
           select $"ZoneSettingData.json AreaSettingData: the zone {zone.zoneId} needs a row for its area {WholeZone}",
    ];
}
