/*
 * Turns each wire class into one line of text by reflection on a new object and compares it with
 * the line stored in Facts/. One test checks the lines, another that the files and Wire.Classes
 * name the same classes, and a third that message ids lead back to their classes. With
 * WRITE_FACTS=1 the static constructor first rewrites the files from the code, and the tests then
 * read the new ones.
 */
using System.Reflection;
using Builder;
using VYRShareLib;

namespace VYRShareLibTests.Protocol;

/// <summary>
/// Compares messages and records with the files in Facts/, a second copy of the protocol. A line has the name of the class, its message id,
/// PacketLock ("locks") and PacketRelease ("frees"), and its members with their wire numbers. A question mark stands for a record or list that is
/// null in a new object; other initial values are given.
/// </summary>
public class FactsTests
{
    /// <summary>
    /// Name(Type) looks here first, so these types get their C# keywords and not names such as
    /// Int32.
    /// </summary>
    static readonly Dictionary<Type, string> Short = new()
    {
        [typeof(bool)] = "bool", [typeof(byte)] = "byte", [typeof(sbyte)] = "sbyte", [typeof(short)] = "short", [typeof(ushort)] = "ushort",
        [typeof(int)] = "int", [typeof(uint)] = "uint", [typeof(long)] = "long", [typeof(ulong)] = "ulong",
        [typeof(float)] = "float", [typeof(double)] = "double", [typeof(string)] = "string",
    };

    const string Anew = "If that is meant: WRITE_FACTS=1 ./test class FactsTests";

    static readonly string Folder = Path.Combine(Repository.FindRoot(), "tests", "VYRShareLib.Tests", "Protocol", "Facts");

    static readonly Assembly Library = typeof(VYRShareLibSerializer).Assembly;

    /// <summary>
    /// Gives one test case per file. FileOf puts .txt back, so the folder must hold only files with
    /// that extension.
    /// </summary>
    public static TheoryData<string> Families =>
        [.. Directory.GetFiles(Folder).Select(file => Path.GetFileNameWithoutExtension(file))];

    /// <summary>
    /// Runs before the first use of Families, so the files are rewritten before they are listed or
    /// read. Folder and the other static fields are already set, as initializers run before this
    /// body.
    /// </summary>
    static FactsTests()
    {
        if (Environment.GetEnvironmentVariable("WRITE_FACTS") == "1")
            WriteAnew();
    }

    [Theory, MemberData(nameof(Families))]
    public void Messages_and_records_match_their_description_in_Facts(string family)
    {
        var lines = Lines(family);
        Assert.NotEmpty(lines);
        // A name that the library does not have gives "missing", which differs from the line and
        // so is reported.
        var wrong = from line in lines
                    let actual = Library.GetType("VYRShareLib." + Name(line)) is { } type ? Describe(type) : "missing"
                    where actual != line
                    select $"expected  {line}\nis        {actual}";
        Assert.True(!wrong.Any(), string.Join('\n', wrong.Append(Anew)));
    }

    [Fact]
    public void Every_message_and_record_is_listed_once_in_Facts()
    {
        string[] told = [.. from family in Families from line in Lines(family.Data) select Name(line)];
        // Except is one-sided, so it is applied both ways. It also drops duplicates, which is why
        // the assertion counts distinct names separately.
        string[] differing = [.. told.Except(Wire.Classes.Select(type => type.Name)), .. Wire.Classes.Select(type => type.Name).Except(told)];
        Assert.True(differing.Length == 0 && told.Distinct().Count() == told.Length, $"Only in the code or only in Facts/, or there twice: {string.Join(", ", differing)}. {Anew}");
    }

    [Fact]
    public void Messages_are_found_by_their_ids()
    {
        // IsSubclassOf excludes IPacket itself and the plain records, which have no message id.
        IPacket[] messages = [.. from type in Wire.Classes where type.IsSubclassOf(typeof(IPacket)) select (IPacket)Activator.CreateInstance(type)!];
        Assert.All(messages, message => Assert.Equal(message.GetType(), VYRShareLibSerializer.MessageClass(message.PacketType)));
    }

    /// <summary>Regenerates Facts/. A new class goes into the file that is named after the folder of its source.</summary>
    static void WriteAnew()
    {
        // The names keep the order they have in the files, so a rewrite leaves existing lines in
        // their places.
        var known = Directory.GetFiles(Folder).ToDictionary(file => Path.GetFileNameWithoutExtension(file), file => File.ReadLines(file).Select(Name).ToList());
        // The filter runs lazily, but each search through known ends before the loop body adds to
        // it.
        foreach (var added in Wire.Classes.Where(type => !known.Values.Any(family => family.Contains(type.Name))))
        {
            // A class needs exactly one source file with its name. Otherwise this assertion fails
            // inside the static constructor, and no test of the class can run.
            var source = Assert.Single(Directory.GetFiles(Path.Combine(Repository.FindRoot(), "src", "VYRShareLib"), added.Name + ".cs", SearchOption.AllDirectories));
            var folder = Path.GetFileName(Path.GetDirectoryName(source)!);
            if (!known.TryGetValue(folder, out var family))
            {
                family = [];
                known.Add(folder, family);
            }
            family.Add(added.Name);
        }
        // The join follows the order of names and drops those without a class, so lines of removed
        // classes disappear.
        foreach (var (family, names) in known)
            File.WriteAllLines(FileOf(family), from name in names join type in Wire.Classes on name equals type.Name select Describe(type));
    }

    static string FileOf(string family) => Path.Combine(Folder, family + ".txt");

    static string[] Lines(string family) => File.ReadAllLines(FileOf(family));

    /// <summary>
    /// Takes the text before the first space or colon: "SC_Login 1001 frees 1000" gives "SC_Login".
    /// </summary>
    static string Name(string line) => line.Split(' ', ':')[0];

    /// <summary>
    /// Builds the line from a new object, so ids, locks and initial values are those that the
    /// constructor sets. CS_Login, whose id and lock are both 1000, starts with "CS_Login 1000
    /// locks".
    /// </summary>
    static string Describe(Type type)
    {
        var made = Activator.CreateInstance(type)!;
        var head = type.Name;
        if (made is IPacket message)
        {
            head += $" {message.PacketType}";
            if (message.PacketLock != 0)
                head += message.PacketLock == message.PacketType ? " locks" : $" locks {message.PacketLock}";
            if (message.PacketRelease != 0)
                head += $" frees {message.PacketRelease}";
        }
        var root = type.BaseType!;
        // The number of a derived record stands in an attribute on its direct base class, so it is
        // looked up there by type.
        if (root.GetCustomAttributes<WireDerivedAttribute>(false).FirstOrDefault(d => d.Type == type) is { } derived)
            head += $" in {root.Name} {derived.Number}";

        // Inherited members are left out because they belong to the line of the base class.
        // Sorting by number makes the line independent of the order of declaration.
        var members = from member in type.GetMembers(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)
                      let tag = member.GetCustomAttribute<WireAttribute>()?.Number
                      where tag != null
                      orderby tag
                      select $"{tag} {member.Name} {Describe(member, made)}";
        var body = string.Join(", ", members);
        return body == "" ? head : $"{head}: {body}";
    }

    static string Describe(System.Reflection.MemberInfo member, object made)
    {
        var (type, value) = member is FieldInfo field
            ? (field.FieldType, field.GetValue(made))
            : (((PropertyInfo)member).PropertyType, ((PropertyInfo)member).GetValue(made));
        var text = Name(type);
        // A nullable value type already has its question mark from Name, and a string gets none.
        if (value == null)
            return type == typeof(string) || Nullable.GetUnderlyingType(type) != null ? text : text + "?";
        // The count alone is compared, not the items.
        if (value is System.Collections.ICollection items)
            return items.Count == 0 ? text : $"{text} with {items.Count}";
        if (value is string)
            return $"{text} = \"{value}\"";
        // A value type is compared with its default. For a nullable type CreateInstance returns
        // null, so a value that is set is written even if it is 0.
        return type.IsValueType && !value.Equals(Activator.CreateInstance(type)) ? $"{text} = {value}" : text;
    }

    /// <summary>
    /// Recurses into element and argument types, so a dictionary of lists becomes
    /// "Dictionary&lt;int, List&lt;int&gt;&gt;". Nullable is tested before the generic case because
    /// it is a generic type as well.
    /// </summary>
    static string Name(Type type) =>
        Short.TryGetValue(type, out var name) ? name
        : Nullable.GetUnderlyingType(type) is { } inner ? Name(inner) + "?"
        : type.IsArray ? Name(type.GetElementType()!) + "[]"
        : type.IsGenericType ? $"{type.Name[..type.Name.IndexOf('`')]}<{string.Join(", ", type.GetGenericArguments().Select(Name))}>"
        : type.Name;
}
