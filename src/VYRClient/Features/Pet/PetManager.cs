using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The character's pets. A pet is owned while it has a record here, also without a copy left.</summary>
public class PetManager : iContents
{
    readonly Dictionary<int, Pet> petDic = [];

    public static PetManager instance => ContentsManager.Get<PetManager>(eContentsType.Pet)!;

    static DataManager Tables => DataManager.Instance;

    public static string GetPetIcon(PetData row) => PicturePath(row.icon);
    public static string PicturePath(string? name) => HudUtil.PathOf(UIName.PATH_PET, name);

    /// <summary>The mark of a grade.</summary>
    public static string GradeSprite(PetData row) => $"pet_grade_{(int)row.petRank}";

    public static PetRemixData? GetRemixData(PetData row) => Tables.loaderPet.GetPetRemixData(row.petRank);
    public static Stat? GetAwakenBonus(PetData? row) => row is null ? null : Tables.GetStatusEffect(row.awakenStatusEffect)?.stat;

    /// <summary>Forgets what belongs to another character.</summary>
    public void Init() => petDic.Clear();

    public Dictionary<int, Pet> GetPetDic() => petDic;
    public List<Pet> GetPetList() => [.. petDic.Values];
    public Pet? GetPet(int petId) => petDic.GetValueOrDefault(petId);
    public void RemovePet(int petId) => petDic.Remove(petId);

    /// <summary>It is out with its owner.</summary>
    public bool IsPetEquiped(int petId) => ZonePlayer.OwnCharacter is { } own && own.GetCharacterAi().GetStatusPetId() == petId;

    /// <summary>The key of the reason why no scroll calls this pet now, or none.</summary>
    public string? SummonRefusal(int petId)
    {
        InventoryManager.instance.GetItem_ByItemType(eItemType.petSummonStone, out var scrolls);
        return IsPetEquiped(petId) ? "UIPetIsOut" : scrolls.Count == 0 ? "UIPetNoScroll" : !scrolls[0].IsCoolTimeEndForUI() ? "UIPetNoScrollCoolTime" : null;
    }

    /// <summary>What it takes to call this pet.</summary>
    public string SummonPrice(int petId)
    {
        var scrolls = InventoryManager.instance.GetItemHaveCount_byItemType(eItemType.petSummonStone);
        return IsPetEquiped(petId) ? Localization.Get("UIPetIsOut")! : scrolls > 0 ? Localization.Format("Pet_SummonPrice", scrolls) : Localization.Get("UIPetNoScroll")!;
    }

    public void ResetPetList(Dictionary<int, Pet> pets) => ResetPetList([.. pets.Values]);

    public void ResetPetList(List<Pet> pets)
    {
        petDic.Clear();
        pets.ForEach(AddPet);
    }

    /// <summary>Replaces the record of the same pet as a whole.</summary>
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

    /// <summary>As if every pet were owned and awakened.</summary>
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
