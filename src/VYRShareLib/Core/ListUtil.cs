using System.Security.Cryptography;

namespace VYRShareLib;

/// <summary>Splits lists into pages, numbered from 1, and shuffles them.</summary>
public static class ListUtil
{
    /// <summary>The index of the page's first element.</summary>
    [PublicAPI] public static int ToPageOfIndex(int page, int pageSize) => page < 1 ? 0 : pageSize * (page - 1);

    /// <summary>Returns up to <paramref name="pageSize"/> elements from <paramref name="firstIndex"/> on.</summary>
    [PublicAPI] public static List<T> ToPageOfList<T>(List<T> list, int firstIndex, int pageSize) => list.Skip(firstIndex).Take(pageSize).ToList();

    /// <summary>Counts the pages of a list, and the rows on an incomplete last page.</summary>
    /// <param name="remainingRows">Number of rows on the last page, but 0 if it is full. If all rows fit on one page, their number.</param>
    [PublicAPI]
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

    /// <summary>Shuffles the list. Every order is equally likely, also for long lists.</summary>
    public static void Shuffle<T>(IList<T> list)
    {
        for (var last = list.Count - 1; last > 0; last--)
        {
            var chosen = RandomNumberGenerator.GetInt32(last + 1);
            (list[chosen], list[last]) = (list[last], list[chosen]);
        }
    }
}
