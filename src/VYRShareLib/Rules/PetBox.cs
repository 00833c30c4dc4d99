namespace VYRShareLib;

/// <summary>Pet boxes of the cash shop. Their pets are drawn with the chances of a pet mix of the same grade.</summary>
public static class PetBox
{
    /// <summary>Greatest number of pets in a box. A box with this many also contains a bonus pet.</summary>
    public const int MaxPets = 11;

    public const eItemGrade Grade = eItemGrade.Normal, BonusGrade = eItemGrade.Rare;
}
