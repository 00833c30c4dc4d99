/*
 * Loads three tables: pets by id, mixing rows by rank number and remixing rows by grade.
 * ConnectCommon then groups the pets by grade, once in full and once for those with petMixFlag, so
 * it must run after Read, and the grade lists are null until it has. Check tests the ranges of the
 * remixing rows and removes bad ones, so a row in the file may be missing from later lookups.
 */
namespace VYRShareLib;

/// <summary>The pets, and how they are mixed.</summary>
[TableRecord]
public partial class LoaderPet : BaseLoader
{
    // The pets of each grade from Normal to Myth, known once the tables are linked.
    Dictionary<eItemGrade, List<PetData>> _petRankDict = [];
    /// <summary>
    /// The same grouping, limited to pets whose petMixFlag is set.
    /// </summary>
    Dictionary<eItemGrade, List<PetData>> _petMixRankDict = [];

    [Index(0)] public virtual Dictionary<int, PetData>? _petTableDict { get; set; }
    [Index(1)] public virtual Dictionary<int, PetMixData>? _petMixTableDict { get; set; }
    [Index(2)] public virtual Dictionary<eItemGrade, PetRemixData>? _petRemixTableDict { get; set; }

    public override void Read(string dataFilePath)
    {
        _petTableDict = GetDataMap(dataFilePath + "/GameData/petFunction.json", "petFunction", (PetData row) => row.id);
        _petMixTableDict = GetDataMap(dataFilePath + "/GameData/petMix.json", "petMix", (PetMixData row) => row.petRank);
        _petRemixTableDict = GetDataMap(dataFilePath + "/GameData/petReMix.json", "petReMix", (PetRemixData row) => (eItemGrade)row.standardRank);
    }

    public override void ConnectCommon()
    {
        base.ConnectCommon();
        _petRankDict = ByGrade(_ => true);
        _petMixRankDict = ByGrade(pet => pet.petMixFlag);
    }

    Dictionary<eItemGrade, List<PetData>> ByGrade(Func<PetData, bool> belongs)
    {
        var result = new Dictionary<eItemGrade, List<PetData>>(new ItemGradeComparer());
        // Each grade in the range gets a list, so a grade without pets gives an empty list and not
        // null. A pet whose petRank lies outside the range is in no list.
        for (var grade = eItemGrade.Normal; grade <= eItemGrade.Myth; grade++)
            result.Add(grade, _petTableDict?.Values.Where(pet => pet.petRank == grade && belongs(pet)).ToList() ?? []);
        return result;
    }

    public override void Check()
    {
        base.Check();
        // Loops over a copy because the body removes entries from the map.
        foreach (var (grade, row) in _petRemixTableDict?.ToArray() ?? [])
        {
            string mistake;
            // A valid row has standardRank <= minRank <= maxRank <= minRank + 1. With standardRank
            // 2 and minRank 3, maxRank may be 3 or 4; 5 is refused, and so is a minRank of 1.
            if (row.minRank < row.standardRank)
                mistake = "minRank is less than standardRank";
            else if (row.maxRank < row.minRank || row.maxRank > row.minRank + 1)
                mistake = "invalid range minRank and maxRank";
            else
                continue;
            AddErrorMessage("petReMix.json", $"index ({row.id}) : {mistake}");
            // From here on GetPetRemixData gives null for this grade, so no caller works with the
            // invalid range.
            _petRemixTableDict!.Remove(grade);
        }
    }

    public PetData? GetPetData(int petId) => _petTableDict?.GetValueOrDefault(petId);
    public PetMixData? GetPetMixData(int rank) => _petMixTableDict?.GetValueOrDefault(rank);
    public PetRemixData? GetPetRemixData(eItemGrade rank) => _petRemixTableDict?.GetValueOrDefault(rank);
    public List<PetData>? GetPetRankData(eItemGrade rank) => _petRankDict.GetValueOrDefault(rank);

    /// <summary>Returns the pets that a mix can give.</summary>
    [PublicAPI] public List<PetData>? GetPetMixRankData(eItemGrade rank) => _petMixRankDict.GetValueOrDefault(rank);

    [PublicAPI] public int GetPetCount() => _petTableDict?.Count ?? 0;
    /// <summary>
    /// Before loading, this enumerates an empty map, so callers need no null check.
    /// </summary>
    public IEnumerator<KeyValuePair<int, PetData>> GetPetTable() => (_petTableDict ?? []).GetEnumerator();
}
