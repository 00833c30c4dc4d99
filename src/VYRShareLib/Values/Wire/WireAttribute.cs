namespace VYRShareLib;

/// <summary>
/// Sends this public field or read-write property under the given number. Members without a number stay at home.
/// What can travel: numbers, bool, string, <see cref="DateTime"/>, <see cref="TimeSpan"/>, enumerations with a
/// <see cref="WireEnumAttribute"/>, records, and of these <see cref="List{T}"/>, <see cref="HashSet{T}"/>,
/// arrays and <see cref="Dictionary{TKey,TValue}"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class WireAttribute(int number) : Attribute
{
    public int Number { get; } = number;
}
