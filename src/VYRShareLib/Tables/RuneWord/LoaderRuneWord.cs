/*
 * Reads the runes, rune words and costs, and builds one roulette for prefix runes and one for body
 * runes. GetRandomRuneWord draws a unit from a roulette and follows its value back into
 * _runeWordProbDataList, so the roulettes are valid only for the list, in the order, from which
 * they were built. GetRuneWordData then finds the word that a prefix and a body form.
 */
namespace VYRShareLib;

/// <summary>The runes, the rune words that two runes form, and the costs of drawing runes.</summary>
[TableRecord]
public partial class LoaderRuneWord : BaseLoader
{
    const int RollRange = 1_000_000;

    [Index(0)] public virtual List<RuneWordProbabilityData>? _runeWordProbDataList { get; set; }
    [Index(1)] public virtual List<VYRRandom.RandomRouletteUnit>? _runeWordPrefixRoulette { get; set; } // values are indices of _runeWordProbDataList
    [Index(2)] public virtual List<VYRRandom.RandomRouletteUnit>? _runeWordBodyRoulette { get; set; }
    [Index(3)] public virtual Dictionary<int, RuneWordData>? _runeWordDataDic { get; set; }
    [Index(4)] public virtual List<RuneWordCostData>? _runeWordCost { get; set; }

    public override void Read(string dataFilePath)
    {
        var directory = dataFilePath + "/GameData/";
        _runeWordProbDataList = [.. GetDataObjects<RuneWordProbabilityData>(directory + "runeData.json", "runeData")];
        // Both roulettes are built from _runeWordProbDataList, so the list must be filled first.
        _runeWordPrefixRoulette = GetRoulette(eRuneWordType.Prefix);
        _runeWordBodyRoulette = GetRoulette(eRuneWordType.Body);
        _runeWordDataDic = GetDataMap(directory + "runeWordData.json", "runeWordData", (RuneWordData row) => row.ID);
        _runeWordCost = [.. GetDataObjects<RuneWordCostData>(directory + "runeWordCostData.json", "runeWordCost")];
    }

    /// <summary>
    /// Numbers the runes before filtering, so a value is a position in the whole list. If the list
    /// holds Body, Prefix, Prefix, the prefix roulette gets the values 1 and 2, not 0 and 1.
    /// </summary>
    List<VYRRandom.RandomRouletteUnit> GetRoulette(eRuneWordType type) =>
        [.. _runeWordProbDataList!.Index().Where(rune => rune.Item.rune_Type == type)
            .Select(rune => new VYRRandom.RandomRouletteUnit { value = rune.Index, probability = rune.Item.probability })];

    public RuneWordData? GetRuneWordData(int id) => _runeWordDataDic?.GetValueOrDefault(id);
    /// <summary>
    /// Packs both numbers into one ID: prefix 12 and body 5 give 1205. This is unambiguous only for
    /// bodies from 0 to 99, since 1 and 105 would give 205, just like 2 and 5.
    /// </summary>
    public RuneWordData? GetRuneWordData(int prefix, int body) => GetRuneWordData(prefix * 100 + body);
    [PublicAPI] public RuneWordProbabilityData? GetRuneProbData(int id) => _runeWordProbDataList.FindRow(id, static (row, id) => row.ID == id);
    public RuneWordCostData? GetRuneWordCostData(int id) => _runeWordCost.FindRow(id, static (row, id) => row.ID == id);

    public RuneWordProbabilityData? GetRandomRuneWord(eRuneWordType type)
    {
        var units = type switch
        {
            eRuneWordType.Prefix => _runeWordPrefixRoulette,
            eRuneWordType.Body => _runeWordBodyRoulette,
            _ => null,
        };
        if (units == null)
            return null;
        // index is a position in units, not in the rune list; the unit's value makes that step. A
        // failed draw gives null.
        var isDrawn = VYRRandom.Instance.Roulette(units, out var index, out _, RollRange);
        return isDrawn ? _runeWordProbDataList![units[index].value] : null;
    }

    /// <summary>Returns the cost of a draw that keeps <paramref name="lockedSlotCount"/> runes.</summary>
    [PublicAPI]
    public long GetRuneLotCash(int lockedSlotCount) =>
        GetCost(lockedSlotCount switch
        {
            0 => eRuneWordCost.NoLock,
            1 => eRuneWordCost.LockOne,
            2 => eRuneWordCost.LockTwo,
            3 => eRuneWordCost.LockThree,
            _ => eRuneWordCost.None,
        });

    [PublicAPI] public long GetRuneResetCash() => GetCost(eRuneWordCost.Reset);

    /// <summary>
    /// The cost rows use the numeric value of eRuneWordCost as their ID. A missing row gives 0, the
    /// same as a free draw.
    /// </summary>
    long GetCost(eRuneWordCost kind) => GetRuneWordCostData((int)kind)?.Cost ?? 0;
}
