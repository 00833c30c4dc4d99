using VYRShareLib;

namespace VYRClient;

// Lookups of characters. Only the lookup by actor id (zId) is fast.
public partial class ZoneManager
{
    readonly List<ZoneCharacterControl> tempZCC = [];

    public ZoneCharacterControl? FindCharacterByZid(int zId) => ZCCDictionary.TryGetValue(zId, out var zcc) ? zcc : null;

    public ZoneCharacterControl? FindCharacterByName(string? name) => ZCCList.FindLast(zcc => zcc.GetCharacterAi().GetName() == name);

    public ZoneCharacterControl? FindCharacterByGuId(long charGuId) => ZCCList.FindLast(zcc => zcc.GetCharacterAi().charGuId == charGuId);

    /// <summary>Must not allocate: scripted events call this method in every frame.</summary>
    public ZoneCharacterControl? FindCharacterByCharId(int charId)
    {
        foreach (var zcc in ZCCList)
        {
            if (zcc.GetCharacterAi().charId == charId)
                return zcc;
        }
        return null;
    }

    /// <summary>Must not allocate: scripted events call this method in every frame.</summary>
    public int CountCharactersByCharId(int charId)
    {
        var count = 0;
        foreach (var zcc in ZCCList)
            count += zcc.GetCharacterAi().charId == charId ? 1 : 0;
        return count;
    }

    public ZoneCharacterControl[] FindAllCharacterByCharId(int charId) => [.. ZCCList.Where(zcc => zcc.GetCharacterAi().charId == charId)];

    [PublicAPI] public ZoneCharacterControl[] GetShuffledZoneCharControls(int charId, int count) => [.. FindAllCharacterByCharId(charId).Shuffle().Take(count)];

    /// <summary>Returns the characters that a hunting or collecting quest requires. The next search overwrites the list.</summary>
    public List<ZoneCharacterControl> FindAllCharacterByHuntOrCollectQuestTypeTarget(QuestData questData)
    {
        tempZCC.Clear();
        foreach (var zcc in ZCCList)
        {
            if (QuestManager.IsHuntOrCollectQuestTarget(questData, zcc))
                tempZCC.Add(zcc);
        }
        return tempZCC;
    }

    /// <summary>Returns a copy of <see cref="ZCCList"/>, for loops that add or remove characters.</summary>
    public ZoneCharacterControl[] FindAllCharacter() => [.. ZCCList];
}
