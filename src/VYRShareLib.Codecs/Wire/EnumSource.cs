/*
 * Builds the source of a static codec class for one enumeration and adds the public overloads
 * through ClassSource. The generated Write and Read share one test of the number, made from the
 * declared numbers. Write hands the outcome to the writer, while Read throws if the test fails.
 */
namespace VYRShareLib.Codecs.Wire;

/// <summary>Generates the writer and reader of one enumeration, which reject undeclared numbers.</summary>
static class EnumSource
{
    public static string Of(WireEnum type)
    {
        var text = new SourceText();
        // An enumeration that accepts all numbers needs no pattern, so the test becomes the
        // constant true.
        var test = type.AcceptsAll ? "true" : $"number is {Ranges(type.Numbers)}";
        var declared = $"bool declared = {test};";

        text.Open($"internal static class {type.Codec}");
        text.Open($"internal static void Write(ref WireWriter writer, int field, {type.Name} value)");
        text.Line("int number = (int)value;");
        text.Line(declared);
        text.Line($"writer.Enum(field, number, declared, \"{type.ShownName}\");");
        text.Close();
        text.Open($"internal static {type.Name} Read(ref WireReader reader)");
        text.Line("int number = reader.Int32();");
        // Aliases are mapped before the test, because an alias need not be a declared number.
        foreach (var alias in type.Aliases)
            text.Line($"if (number == {alias.Number}) return ({type.Name}){alias.Member};");
        text.Line(declared);
        text.Line($"return declared ? ({type.Name})number : throw reader.Undeclared(\"{type.ShownName}\", number);");
        text.Close();
        // The public overloads call these two, with the same parameters as for a record. Read does not use its value.
        text.Line($"internal static void Write({type.Name} value, ref WireWriter writer) => Write(ref writer, field: 1, value);");
        text.Line($"internal static {type.Name} Read({type.Name} value, ref WireReader reader) => Read(ref reader);");
        text.Close();
        ClassSource.AddOverloads(type.Name, type.Codec, text);
        return text.ToString();
    }

    /// <summary>
    /// Needs distinct numbers in ascending order, as ReadEnum supplies them. 0, 1, 2, 5 become
    /// "&gt;= 0 and &lt;= 2 or 5"; in a pattern, "and" binds tighter than "or".
    /// </summary>
    static string Ranges(IEnumerable<int> numbers)
    {
        var ranges = new List<(int From, int To)>();
        foreach (var number in numbers)
        {
            var last = ranges.Count - 1;
            if (last >= 0 && ranges[last].To == number - 1)
                ranges[last] = (ranges[last].From, number);
            else
                ranges.Add((number, number));
        }
        return string.Join(" or ", ranges.Select(r => r.From == r.To ? $"{r.From}" : $">= {r.From} and <= {r.To}"));
    }
}
