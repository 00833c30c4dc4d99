namespace VYRShareLib;

/// <summary>
/// Area ids form a tree by their decimal places: 1110 lies in 1100, which lies in 1000. At a position the finest area counts.
/// </summary>
static class AreaLevel
{
    /// <summary>Returns 1 for the finest areas, such as 1111, up to 4 for a whole thousand.</summary>
    public static int Of(int areaId)
    {
        if (areaId % 10 != 0)
            return 1;
        if (areaId % 100 != 0)
            return 2;
        return areaId % 1000 != 0 ? 3 : 4;
    }
}
