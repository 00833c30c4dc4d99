/*
 * Compares the indexed members of each table record with descriptions kept as embedded text, one
 * record per line. ReadFacts supplies the stored lines, and Describe and TypeName build the same
 * form by reflection. A change to a record therefore needs a matching change to its stored line.
 */
using System.Reflection;
using VYRShareLib;

namespace VYRShareLibTests.Tables;

/// <summary>Table files outlive the code that wrote them: the index and type of a member never change.</summary>
public class RecordMembersTests
{
    /// <summary>
    /// Keyed by simple name, so two records of the same name in different namespaces make
    /// ToDictionary throw.
    /// </summary>
    static readonly Dictionary<string, Type> Records = typeof(DataManager).Assembly.GetTypes()
        .Where(type => type.GetCustomAttribute<TableRecordAttribute>() != null).ToDictionary(type => type.Name);

    [Fact]
    public void Members_of_table_records_keep_their_index_and_type()
    {
        var facts = ReadFacts().ToDictionary(line => line[..line.IndexOf(':')]);
        // Compared line by line in stored order, so a failure shows the old and new description of
        // the record concerned.
        Assert.Equal(facts.Values, facts.Keys.Select(name => Records.TryGetValue(name, out var type) ? Describe(type) : $"{name} is missing"));
        // The reverse check: a new record without a stored line fails too.
        Assert.Empty(Records.Keys.Except(facts.Keys));
    }

    static IEnumerable<string> ReadFacts()
    {
        var assembly = typeof(RecordMembersTests).Assembly;
        foreach (var family in assembly.GetManifestResourceNames().Where(name => name.StartsWith("Members/", StringComparison.Ordinal)))
        {
            using var file = new StreamReader(assembly.GetManifestResourceStream(family)!);
            while (file.ReadLine() is { } line)
                yield return line;
        }
    }

    /// <summary>
    /// Gives, for example, "Name: 0 Id int32; 1 Rank int16". TrimEnd drops the space after the
    /// colon when a record has no indexed members.
    /// </summary>
    static string Describe(Type type) => ($"{type.Name}: " + string.Join("; ", type.GetProperties()
        .Select(member => (Index: member.GetCustomAttribute<IndexAttribute>(), Member: member))
        .Where(member => member.Index != null).OrderBy(member => member.Index!.Index)
        .Select(member => $"{member.Index!.Index} {member.Member.Name} {TypeName(member.Member.PropertyType)}"))).TrimEnd();

    static string TypeName(Type type)
    {
        if (type.IsArray)
            return TypeName(type.GetElementType()!) + "[]";
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>))
            return $"map<{string.Join(", ", type.GetGenericArguments().Select(TypeName))}>";
        // Lists fall through to here and read like arrays, so replacing int[] by List<int> is not
        // seen as a change.
        if (type.IsGenericType)
            return TypeName(type.GetGenericArguments()[0]) + "[]";
        // Must come before the switch, because GetTypeCode returns the code of an enum's
        // underlying type and the enum name would be lost.
        if (type.IsEnum)
            return $"{type.Name}:{TypeName(Enum.GetUnderlyingType(type))}";
        return Type.GetTypeCode(type) switch
        {
            TypeCode.SByte => "int8",
            TypeCode.Byte => "uint8",
            TypeCode.Int16 => "int16",
            TypeCode.UInt16 => "uint16",
            TypeCode.Int32 => "int32",
            TypeCode.UInt32 => "uint32",
            TypeCode.Int64 => "int64",
            TypeCode.Single => "float32",
            TypeCode.Double => "float64",
            TypeCode.Boolean => "bool",
            TypeCode.String => "string",
            _ => type.Name,
        };
    }
}
