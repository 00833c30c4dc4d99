using VYRShareLib;

namespace Builder.Tables;

/// <summary>Finds quests and collections whose target does not exist. The target's table depends on the row's type, which <see cref="ReferenceCheck"/> cannot know.</summary>
sealed class TargetCheck
{
    /// <summary>The id that means any target.</summary>
    public const int Any = 999;

    enum Kind { Character, Item, Place, Talk }

    readonly HashSet<(Kind, long)> _known = [];
    readonly List<(Kind Kind, long Id, string Place)> _aims = [];

    public void Add(TableRows table)
    {
        for (var i = 0; i < table.Rows.Length; i++)
        {
            var row = table.Rows.GetValue(i)!;
            if (TargetOf(row) is { } target)
                _known.Add(target);
            foreach (var (kind, id) in AimsOf(row))
                _aims.Add((kind, id, table.PlaceOf(i)));
        }
    }

    static (Kind, long)? TargetOf(object row) => row switch
    {
        BaseData character => (Kind.Character, character.characterId),
        ItemData item => (Kind.Item, item.itemId),
        AreaTriggerData place => (Kind.Place, place.Id),
        NPCTalkTriggerData talk => (Kind.Talk, talk.Id),
        _ => null,
    };

    static IEnumerable<(Kind, long)> AimsOf(object row) => row switch
    {
        QuestData { questType: eQuestType.Hunt } quest => [(Kind.Character, quest.completeId)],
        QuestData { questType: eQuestType.NpcInteraction } quest => [(Kind.Character, quest.completeId), (Kind.Talk, quest.completeValue)],
        QuestData { questType: eQuestType.TriggerArea } quest => [(Kind.Place, quest.completeId)],
        QuestData { questType: eQuestType.GetItemId or eQuestType.GetQuestItem or eQuestType.Collection or eQuestType.UseItem } quest => [(Kind.Item, quest.completeId)],
        CollectionData { collectionType: eCollectionType.Item } collection => (collection.collectionId ?? []).Select(id => (Kind.Item, (long)id)),
        CollectionData { collectionType: eCollectionType.Monster } collection => (collection.collectionId ?? []).Select(id => (Kind.Character, (long)id)),
        _ => [],
    };

    public IEnumerable<string> FindMistakes() => _aims.Where(aim => aim.Id != Any && !_known.Contains((aim.Kind, aim.Id)))
        .Select(aim => $"{aim.Place}: there is no {aim.Kind.ToString().ToLowerInvariant()} {aim.Id}");
}
