namespace VYRShareLib;

/// <summary>
/// Marks a public field or read-write property that messages carry, with its field number. Members without one are not sent.
/// Supported types are numbers, bool, string, <see cref="DateTime"/>, <see cref="TimeSpan"/>, enumerations with a
/// <see cref="WireEnumAttribute"/>, records, and <see cref="List{T}"/>, <see cref="HashSet{T}"/>, arrays and
/// <see cref="Dictionary{TKey,TValue}"/> of these.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class WireAttribute(int number) : Attribute
{
    public int Number { get; } = number;
}
