namespace VYRShareLib;

/// <summary>
/// The ids of areas are a tree by decimal place: 1110 lies in 1100, and that in 1000. The finest area around a place is the one that counts.
/// </summary>
static class AreaLevel
{
    /// <summary>1 for the finest areas, such as 1111, up to 4 for a whole thousand.</summary>
    public static int Of(int areaId)
    {
        if (areaId % 10 != 0)
            return 1;
        if (areaId % 100 != 0)
            return 2;
        return areaId % 1000 != 0 ? 3 : 4;
    }
}
