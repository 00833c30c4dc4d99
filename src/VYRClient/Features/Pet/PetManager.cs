using VYRShareLib;

namespace VYRClient;

/// <summary>Holds the character's pets, including those with a count of 0.</summary>
public class PetManager : iContents
{
    readonly Dictionary<int, Pet> petDic = [];

    public static PetManager instance => ContentsManager.Get<PetManager>(eContentsType.Pet)!;

    static DataManager Tables => DataManager.Instance;

    public static string GetPetIcon(PetData row) => PicturePath(row.icon);
    public static string PicturePath(string? name) => HudUtil.PathOf(UIName.PATH_PET, name);

    public static string GradeSprite(PetData row) => $"pet_grade_{(int)row.petRank}";

    public static PetRemixData? GetRemixData(PetData row) => Tables.loaderPet.GetPetRemixData(row.petRank);
    public static Stat? GetAwakenBonus(PetData? row) => row is null ? null : Tables.GetStatusEffect(row.awakenStatusEffect)?.stat;

    /// <summary>Clears the pets of the previous character.</summary>
    public void Init() => petDic.Clear();

    [PublicAPI] public Dictionary<int, Pet> GetPetDic() => petDic;
    [PublicAPI] public List<Pet> GetPetList() => [.. petDic.Values];
    public Pet? GetPet(int petId) => petDic.GetValueOrDefault(petId);
    [PublicAPI] public void RemovePet(int petId) => petDic.Remove(petId);

    /// <summary>Always false, so the list of pets never shows the mark for an equipped pet.</summary>
    public static bool IsPetEquiped(int petId) => false;

    [PublicAPI] public void ResetPetList(Dictionary<int, Pet> pets) => ResetPetList([.. pets.Values]);

    public void ResetPetList(List<Pet> pets)
    {
        petDic.Clear();
        pets.ForEach(AddPet);
    }

    /// <summary>Adds a pet, or replaces the one with the same id.</summary>
    public void AddPet(Pet pet)
    {
        pet.petData ??= Tables.loaderPet.GetPetData(pet.petId);
        petDic[pet.petId] = pet;
    }

    public void PetAwaken(int petId)
    {
        if (GetPet(petId) is { } pet)
            pet.state = Pet.Awakened;
    }

    public int GetCurAwakenCount() => petDic.Values.Count(pet => pet.IsAwakened);
    public int GetTotalAwakenCount() => AllRows().Count(row => row.petAwakenFlag);
    public Stat GetPetAwakenStatus(int petId) => SumBonus(GetPet(petId) is { IsAwakened: true } pet ? [pet.petData] : []);
    public Stat GetCurrentAwakenStatus() => SumBonus(petDic.Values.Where(pet => pet.IsAwakened).Select(pet => pet.petData));

    /// <summary>Returns the total bonus for awakening every pet in the game.</summary>
    public Stat GetTotalAwakenStatus() => SumBonus(AllRows());

    static IEnumerable<PetData> AllRows()
    {
        using var rows = Tables.loaderPet.GetPetTable();
        while (rows.MoveNext())
            yield return rows.Current.Value;
    }

    static Stat SumBonus(IEnumerable<PetData?> rows)
    {
        var sum = new Stat();
        foreach (var row in rows)
            sum.AddStat(GetAwakenBonus(row));
        return sum;
    }
}
