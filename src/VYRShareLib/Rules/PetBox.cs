namespace VYRShareLib;

/// <summary>The cash shop's boxes of pets. Each pet is drawn like one that a mix of its grade gives.</summary>
public static class PetBox
{
    /// <summary>A box of so many pets brings one more, of the bonus grade.</summary>
    public const int Full = 11;

    public const eItemGrade Grade = eItemGrade.Normal, BonusGrade = eItemGrade.Rare;
}
