using VYRShareLib;

namespace Builder.Tables;

/// <summary>Finds mistakes in tables that the game would load without an error.</summary>
static class IgnoredRowCheck
{
    /// <summary>Id of the area that covers a whole zone.</summary>
    const short WholeZone = 1000;

    /// <param name="tables">the client's tables, with the references between their rows resolved</param>
    public static IEnumerable<string> FindMistakes(DataManager tables) =>
    [
        .. from quest in tables.loaderQuest.QuestDataDict.Values
           where quest.questType == eQuestType.NpcInteraction
               && tables.loaderEventTrigger.GetNPCTalkTriggerDatas((int)quest.completeValue).All(row => row.resultType == eNPCTalkResultType.None)
           select $"EventTriggerData.json [Id {quest.completeValue}].resultType: a row of this talk needs \"Talk_Complete\", or the quest {quest.questId} never goes on",
        .. from quest in tables.loaderQuest.QuestDataDict.Values.OfType<ZoneQuestData>()
           where quest is { questCategory: eQuestCategory.Zone, acceptNpc: > 0 } && tables.GetCharacterStatData(quest.acceptNpc)?.Npc?.npcType != eNPCType.RepeatQuestNPC
           select $"Quest_Zone.json [questId {quest.questId}].acceptNpc: {quest.acceptNpc} offers no wanted quests, as its npcType is not \"RepeatQuestNPC\"",
        .. from quest in tables.loaderQuest.QuestDataDict.Values
           where quest is ZoneQuestData { questCategory: eQuestCategory.Zone, questAreaId: 0 }
           select $"Quest_Zone.json [questId {quest.questId}].questAreaId: without it nobody is led to what the quest asks for",
        .. from monster in tables.loaderCharBaseStat._charStatDatatDict!.Values
           where monster is { Type: eCharacterStatType.Monster, HasAi: false, Ai.useSkillGroupId: > 0 }
           select $"MonsterStat.json [characterId {monster.Base!.characterId}].useSkillGroupId: it uses no skill without \"mobAi\": 1",
        .. from monster in tables.loaderCharBaseStat._charStatDatatDict!.Values
           where monster is { Type: eCharacterStatType.Monster, Battle: null or { HPMax: <= 0 } }
           select $"MonsterStat.json [characterId {monster.Base!.characterId}].HPMax: it needs a life above 0",
        .. from monster in tables.loaderCharBaseStat._charStatDatatDict!.Values
           where monster.Type == eCharacterStatType.Monster && monster.GetDropGroup() == 0
           select $"MonsterStat.json [characterId {monster.Base!.characterId}].dropList: it drops nothing without one, best its own id",
        .. from character in tables.loaderCharBaseStat._charStatDatatDict!.Values
           where character is { User: null, Base.modelId: 0 }
           select $"MonsterStat.json [characterId {character.Base!.characterId}].modelId: it needs a model of ModelData.json",
        .. from item in tables.loaderItem._itemDataDict!.Values
           where item.isEnchantable && item.enchantNum < item.TopEnchant
               && tables.loaderEnchantRate.GetEnchantRateData(item.enchantRateGroup, item.enchantNum + 1) is not null
               && tables.loaderItem.FindItemData(item.itemId + 1)?.enchantNum != item.enchantNum + 1
           select $"itemdata.json [itemId {item.itemId}].isEnchantable: it needs the item {item.itemId + 1} with \"enchantNum\": {item.enchantNum + 1}, its next enchant level",
        .. from entry in tables.loaderCollectionData._collectionDataDict!.Values
           let item = entry.TargetItem
           where item is not null && !item.IsWeapon() && !item.IsArmor() && !item.IsAccessory() && !item.IsCostume()
           select $"CollectionData.json [id {entry.id}].collectionId: the collection shows only equipment and costumes, not the item {item.itemId}",
        .. from zone in tables.loaderZoneSetting.GetZoneSettingData().Values
           where tables.loaderArea.GetAreaData((short)zone.zoneId, WholeZone) == null
           select $"ZoneSpawnData/{zone.spawnerName}_area.csv: the zone {zone.zoneId} needs an area {WholeZone} that covers all of it",
        .. from zone in tables.loaderZoneSetting.GetZoneSettingData().Values
           where !zone.areaSettingData.Exists(area => area.areaId == WholeZone)
           select $"ZoneSettingData.json AreaSettingData: the zone {zone.zoneId} needs a row for its area {WholeZone}",
    ];
}
