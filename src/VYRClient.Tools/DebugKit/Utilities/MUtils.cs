using System.Text.RegularExpressions;

namespace M;

/// <summary>Helpers for collections and URL query strings. A null sequence or array counts as empty.</summary>
public static class MUtils
{
    static readonly Regex _uriQueryRegex = new(@"[?|&]([\w\.]+)=([^?|^&]+)");

    /// <summary>Returns the parameters of a URL's query string, still escaped. Throws if a name occurs twice.</summary>
    [PublicAPI]
    public static Dictionary<string, string> ParseQueryString(Uri uri) =>
        _uriQueryRegex.Matches(uri.PathAndQuery).ToDictionary(static match => match.Groups[1].Value, static match => match.Groups[2].Value);

    [PublicAPI] public static void ListFill<T>(List<T> list, int capacity, T fillObject) => list.AddRange(Enumerable.Repeat(fillObject, Math.Max(0, capacity - list.Count)));

    [PublicAPI] public static IEnumerable<T> Add<T>(IEnumerable<T>? sequence, T item) => (sequence ?? []).Append(item);
    [PublicAPI] public static IEnumerable<T> AddToFirst<T>(IEnumerable<T>? sequence, T item) => (sequence ?? []).Prepend(item);
    [PublicAPI] public static T[] AddToArray<T>(T[]? array, T item) => [.. array ?? [], item];
    public static T[] AddToArrayFirst<T>(T[]? array, T item) => [item, .. array ?? []];
    [PublicAPI] public static T[] AddRangeToArray<T>(T[]? array, IEnumerable<T> items) => [.. array ?? [], .. items];
}
