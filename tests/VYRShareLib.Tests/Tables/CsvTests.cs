/*
 * Tests writing records to CSV and reading them back, with Place as the main record and Corner as
 * a value nested inside a cell. The round trip compares the exact file text under several
 * cultures, and the other tests cover loosely formatted input, invalid input and a record that
 * cannot be written.
 */
using System.Globalization;
using System.Numerics;
using VYRShareLib;

namespace VYRShareLibTests.Tables;

public class CsvTests
{
    /// <summary>
    /// Columns follow the order of declaration, fields and properties mixed, so moving a member
    /// changes the expected file. The constant, the readonly field and the member marked JsonIgnore
    /// get no column.
    /// </summary>
    [CsvRecord]
    public class Place
    {
        public const int Version = 3;
        public readonly int made = 1;
        public int id;
        public virtual string? name { get; set; }
        public Vector3 pos { get; set; }
        public int[]? ids;
        public Corner[]? corners;
        public Kind kind;
        public float size;
        public bool isOpen;
        public Corner? center;
        [JsonIgnore] public List<Place>? linked;
    }

    public class Corner
    {
        public const int Count = 4;
        public float x;
        public short y;
    }

    /// <summary>
    /// Place itself has nested members, which is one level more than a cell in parentheses can
    /// express.
    /// </summary>
    [CsvRecord]
    public class Nested
    {
        public Place? place;
    }

    /// <summary>
    /// A composite column lists its components in parentheses. Such names contain commas and
    /// therefore have to be quoted.
    /// </summary>
    const string Header = "id,name,\"pos(x,y,z)\",ids,\"corners(x,y)\",kind,size,isOpen,\"center(x,y)\"";

    /// <summary>
    /// The second row covers empty and unset values. Its ids are [0] rather than empty because an
    /// empty ids cell is read back as [0], which would break the round trip.
    /// </summary>
    static readonly Place[] places =
    [
        new() { id = 1, name = "abc", pos = new Vector3(1, 2.5f, -3), ids = [1, 2, 3], corners = [new() { x = 1, y = 2 }, new() { x = 0.5f }], kind = Kind.Bow, size = 1e10f, isOpen = true, center = new() { x = 1e20f } },
        new() { id = 2, name = "", ids = [0], corners = [] },
    ];

    /// <summary>
    /// German uses a decimal comma, which would clash with the separator if numbers were formatted
    /// by the current culture.
    /// </summary>
    [Theory, InlineData("en-US"), InlineData("de-DE"), InlineData("ar-SA")]
    public void A_CSV_file_is_written_and_read_the_same_in_every_culture(string culture)
    {
        var path = Path.GetTempFileName();
        var before = CultureInfo.CurrentCulture;
        try
        {
            CultureInfo.CurrentCulture = new CultureInfo(culture);
            Assert.True(ClassToCSV.WriteFile(places, path));
            // Vector components carry at least one decimal (1.0), while plain floats do not (1,
            // 1E+10). An empty string, an empty array and a null object are all written as a
            // quoted empty cell.
            Assert.Equal(
                $"{Header}\r\n1,abc,\"(1.0,2.5,-3.0)\",\"1,2,3\",\"(1.0,2)(0.5,0)\",Bow,1E+10,True,\"(1E+20,0)\"\r\n2,\"\",\"(0.0,0.0,0.0)\",\"0\",\"\",None,0,False,\"\"\r\n",
                File.ReadAllText(path));
            Assert.Equivalent(places, ClassToCSV.ReadFile<Place>(path));
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
            File.Delete(path);
        }
    }

    /// <summary>
    /// Spaces are removed even inside values, so "a b" becomes "ab". Unknown plain columns and
    /// blank lines are skipped, a trailing carriage return is dropped, and members without a column
    /// keep their defaults. No lines or a missing file give null instead of an exception.
    /// </summary>
    [Fact]
    public void CSV_reader_finds_columns_by_name_and_removes_spaces()
    {
        var read = ClassToCSV.ReadFile<Place>(["unknown, name, \"pos (x,y,z)\", id\r", "9, a b, \"(1.0, 2.0, 3.0)\", 1\r", "", " "])!;
        Assert.Equivalent(new[] { new Place { id = 1, name = "ab", pos = new Vector3(1, 2, 3) } }, read);
        Assert.Equivalent(read, ClassToCSV.ReadFile<Place>(["\"name\",\"pos(x,y,z)\",\"id\"", "\"ab\",\"(1.0,2.0,3.0)\",\"1\""]));
        Assert.Equal([0], ClassToCSV.ReadFile<Place>(["ids", "\"\""])![0].ids!);
        Assert.Null(ClassToCSV.ReadFile<Place>([]));
        Assert.Null(ClassToCSV.ReadFile<Place>("no such file"));
    }

    /// <summary>
    /// The cases include a row with too few cells, text for a number, an unknown component w and a
    /// vector with a component missing. Unlike a plain unknown column, an unknown composite one
    /// such as other(x) is an error.
    /// </summary>
    [Theory, InlineData("id,name", "1"), InlineData("id", "x"), InlineData("\"pos(x,w)\"", "\"(1,2)\""), InlineData("\"pos(x,y,z)\"", "\"(1,2)\""), InlineData("\"other(x)\"", "\"(1)\""), InlineData("id;name", "1;a")]
    public void Invalid_CSV_lines_throw_a_TableSourceException(string header, string row) =>
        Assert.Throws<TableSourceException>(() => ClassToCSV.ReadFile<Place>([header, row]));

    [Fact]
    public void A_CSV_record_with_a_nested_complex_record_is_not_written()
    {
        var path = Path.GetTempFileName();
        // GetTempFileName has already created an empty file, so the empty text below shows that
        // the failed write left no partial output.
        Assert.False(ClassToCSV.WriteFile([new Nested()], path));
        Assert.Equal("", File.ReadAllText(path));
        File.Delete(path);
    }
}
