namespace VYRShareLib.Codecs.Wire;

/// <summary>Generates the statements that write and read single values, list elements and dictionary entries.</summary>
static class ValueSource
{
    public static string Entry(WireType map) =>
        $"global::System.Collections.Generic.KeyValuePair<{map.Key!.Name}, {map.Item!.Name}>";

    /// <summary>Returns the code that writes a value with its field number, even if it is 0. For records it declares a variable, so it needs its own block.</summary>
    public static string Write(WireType type, int number, string value) => type.Kind switch
    {
        WireKind.Number => $"writer.{NumberMethodOf(type.Codec)}({number}, {value});",
        WireKind.Text or WireKind.Time or WireKind.TimeSpan => $"writer.{type.Codec}({number}, {value});",
        WireKind.Enum => $"{type.Codec}.Write(ref writer, {number}, {value});",
        _ => $"int begin = writer.Begin({number}); {type.Codec}.Write({value}, ref writer); writer.End(begin);",
    };

    /// <summary>Returns the code that writes one item of a collection. It may declare a variable, so it needs a block of its own.</summary>
    public static string WriteItem(WireType collection, int number, string item) => collection.Kind == WireKind.Map
        ? $"int begin = writer.Begin({number}); {collection.Codec}.Write({item}, ref writer); writer.End(begin);"
        : Write(collection.Item!, number, item);

    /// <summary>Adds statements that read one value into <paramref name="target"/>. A record is read into the object <paramref name="current"/>.</summary>
    public static void AddRead(WireType type, string target, string current, SourceText text)
    {
        switch (type.Kind)
        {
            case WireKind.Number or WireKind.Text or WireKind.Time or WireKind.TimeSpan:
                text.Line($"{target} = reader.{type.Codec}();");
                return;
            case WireKind.Enum:
                text.Line($"{target} = {type.Codec}.Read(ref reader);");
                return;
        }
        var start = type.Kind == WireKind.OptionalValue ? $"{current}.GetValueOrDefault()" : current;
        // A derived record is read by the codec of its root record, which returns the root's type.
        var cast = type.Root == null ? "" : $" as {type.Name} ?? throw reader.Malformed(\"the derived part is missing\")";
        // Enter limits the reader to the record, until Leave. The caller has opened a block, so outer is declared only once in it.
        text.Line("int outer = reader.Enter();");
        text.Line($"{target} = {type.Codec}.Read({start}, ref reader){cast};");
        text.Line("reader.Leave(outer);");
    }

    /// <summary>Adds statements that read one field and append its items to a collection. Numbers may be packed: several in one field.</summary>
    public static void AddItemsRead(WireType item, string items, SourceText text)
    {
        if (item.Kind is WireKind.Number or WireKind.Enum)
        {
            var packed = item.Codec switch { "Single" => "Fixed32", "Double" => "Fixed64", _ => "Varint" };
            var read = item.Kind == WireKind.Enum ? $"{item.Codec}.Read(ref reader)" : $"reader.{item.Codec}()";
            text.Line($"int run = reader.Elements(WireType.{packed});");
            text.Line($"while (reader.Element(ref run)) {items}.Add({read});");
            return;
        }
        AddRead(item, target: "var item", current: "default", text);
        text.Line($"{items}.Add(item);");
    }

    /// <summary>Returns the class that writes and reads the entries of one dictionary type: the key as field 1, the value as field 2.</summary>
    public static string EntryClass(WireType map)
    {
        var text = new SourceText();
        var entry = Entry(map);
        WireType key = map.Key!, value = map.Item!;
        text.Open($"internal static class {map.Codec}");

        text.Open($"internal static void Write({entry} value, ref WireWriter writer)");
        text.Line(Write(key, 1, "value.Key"));
        text.Line(value.Kind switch
        {
            WireKind.List => $"if (value.Value is {{ }} v) foreach (var item in v) {{ {WriteItem(value, 2, "item")} }}",
            WireKind.Text or WireKind.Record => $"if (value.Value is {{ }} v) {{ {Write(value, 2, "v")} }}",
            _ => Write(value, 2, "value.Value"),
        });
        text.Close();

        text.Open($"internal static {entry} Read({entry} value, ref WireReader reader)");
        text.Line("var key = value.Key;");
        text.Line("var content = value.Value;");
        text.Open("while (true)");
        text.Open("switch (reader.Next())");
        // A message may contain a dictionary entry without a value. Code that uses the dictionary does not expect null.
        var missing = value.Kind is WireKind.Record or WireKind.List ? $" ?? new {value.Name}()" : "";
        text.Line($"case 0: return new(key, content{missing});");
        text.Open("case 1:");
        AddRead(key, target: "key", current: "key", text);
        text.Line("break;");
        text.Close();
        text.Open("case 2:");
        if (value.Kind == WireKind.List)
        {
            text.Line($"content ??= new {value.Name}();");
            AddItemsRead(value.Item!, "content", text);
        }
        else
        {
            AddRead(value, target: "content", current: "content", text);
        }
        text.Line("break;");
        text.Close();
        text.Line("default: reader.Skip(); break;");
        text.Close();
        text.Close();
        text.Close();
        text.Close();
        // Adds the public overloads, which call this class, to VYRShareLibSerializer.
        ClassSource.AddOverloads(entry, map.Codec, text);
        return text.ToString();
    }

    /// <summary>Returns the method that writes a number. Small numbers are written by the method of a wider type, with the same bytes.</summary>
    static string NumberMethodOf(string codec) => codec switch
    {
        "Int16" or "SByte" or "Byte" or "UInt16" => "Int32",
        "UInt32" => "UInt64",
        _ => codec,
    };
}
