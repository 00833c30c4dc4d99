using System.Security.Cryptography;

namespace VYRShareLib;

/// <summary>Pages of a list, numbered from 1, and its shuffle.</summary>
public static class ListUtil
{
    /// <summary>The index of the page's first element.</summary>
    public static int ToPageOfIndex(int page, int pageSize) => page < 1 ? 0 : pageSize * (page - 1);

    /// <summary>At most a page of elements from the given index on.</summary>
    public static List<T> ToPageOfList<T>(List<T> list, int firstIndex, int pageSize) => list.Skip(firstIndex).Take(pageSize).ToList();

    /// <summary>How many pages the list fills, and how many rows stand on the last one when it is not full.</summary>
    public static void ToListOfPage<T>(List<T> list, out int totalPages, out int remainingRows, int pageSize)
    {
        if (pageSize >= list.Count)
        {
            totalPages = 1;
            remainingRows = list.Count;
            return;
        }
        (totalPages, remainingRows) = Math.DivRem(list.Count, pageSize);
        if (remainingRows > 0)
            totalPages++;
    }

    /// <summary>Every order is equally likely, whatever the length.</summary>
    public static void Shuffle<T>(IList<T> list)
    {
        for (var last = list.Count - 1; last > 0; last--)
        {
            var chosen = RandomNumberGenerator.GetInt32(last + 1);
            (list[chosen], list[last]) = (list[last], list[chosen]);
        }
    }
}
