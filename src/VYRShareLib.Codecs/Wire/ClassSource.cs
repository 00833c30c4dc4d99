/*
 * Builds the C# source of one class or struct: a static codec class with Write and Read, followed
 * by overloads and partial class members outside it. Of runs the steps in a fixed order on one
 * shared SourceText, whose Open and Close calls must pair up. ValueSource supplies the statements
 * for single values; the code here decides when a member is written and where its value is
 * collected on reading. Writer and reader must agree on field numbers and on how derived parts are
 * nested, so change them together.
 */
namespace VYRShareLib.Codecs.Wire;

/// <summary>Generates the writer and reader of one message or record.</summary>
static class ClassSource
{
    public static string Of(WireClass type)
    {
        var text = new SourceText();
        text.Open($"internal static class {type.Codec}");
        AddWriter(type, text);
        AddReader(type, text);
        // The generated Read calls Become followed by the derived number, so each derived record
        // needs its own conversion method inside the codec class.
        foreach (var derived in type.Derived)
            AddConversion(type, derived, text);
        text.Close();
        AddOverloads(type.Name, type.Codec, text);
        // Only messages carry an id. The test is for null, so an id of 0 still gets its members.
        if (type.Id is { } id)
            AddMessageMembers(type, id, text);
        if (type.CopySignature is { } signature)
            AddCopyMethod(type, signature, text);
        return text.ToString();
    }

    /// <summary>
    /// Adds the public overloads of a writer and reader, for code outside the codec. The codec itself does not call them,
    /// because the compiler would have to choose among hundreds of overloads at every call.
    /// </summary>
    public static void AddOverloads(string name, string codec, SourceText text)
    {
        text.Open("partial class VYRShareLibSerializer");
        text.Line($"public static void Write({name} value, ref WireWriter writer) => {codec}.Write(value, ref writer);");
        // C# cannot overload on the return type alone, so the value parameter selects the overload
        // as well as giving the object to fill.
        text.Line($"public static {name} Read({name} value, ref WireReader reader) => {codec}.Read(value, ref reader);");
        text.Close();
    }

    static void AddMessageMembers(WireClass type, int id, SourceText text)
    {
        // The leading dot makes the whole type name match, not just its ending. Members are sorted
        // by field number, so the lowest number wins if two qualify.
        var result = type.Members.FirstOrDefault(member => member.Name is ("result" or "commonResult") && member.Type.Name.EndsWith(".eCommonResult"));
        var reply = result == null ? "" : " : global::VYRShareLib.IReply";
        text.Open($"partial class {type.ShortName}{reply}");
        text.Line($"public override ushort PacketType => {id};");
        if (result != null)
            text.Line($"{result.Type.Name} global::VYRShareLib.IReply.Result {{ get => {result.Name}; set => {result.Name} = value; }}");
        if (type.Locks)
            text.Line($"public override ushort PacketLock => {id};");
        // Here 0 means that the message releases nothing, so no override is generated.
        if (type.Releases != 0)
            text.Line($"public override ushort PacketRelease => {type.Releases};");
        text.Line("public override global::VYRShareLib.Packet Build() => global::VYRShareLib.PacketBuildWrapper.Build(PacketType, this);");
        text.Close();
    }

    /// <summary>Adds the body of the Copy method, which the class declares.</summary>
    static void AddCopyMethod(WireClass type, string signature, SourceText text)
    {
        // Takes the parameter name from the end of the signature: "public partial void
        // Copy(global::N.Foo other)" gives "other)" and then "other". This relies on there being
        // exactly one parameter.
        var parameter = signature.Substring(signature.LastIndexOf(' ') + 1).TrimEnd(')');
        text.Open($"partial class {type.ShortName}");
        text.Open(signature);
        // Plain assignments: lists and records are afterwards shared by both objects. Members of a
        // base class are not in this list.
        foreach (var member in type.Members)
            text.Line($"{member.Name} = {parameter}.{member.Name};");
        text.Close();
        text.Close();
    }

    /// <summary>Adds the method that writes the members. The members of a derived class come first, as a sub-message.</summary>
    static void AddWriter(WireClass type, SourceText text)
    {
        text.Open($"internal static void Write({type.Name} value, ref WireWriter writer)");
        if (!type.IsStruct)
        {
            // Compares the exact class, because a subclass must go through its own codec first. A
            // null value also enters this block, matches no derived record and ends at the throw.
            text.Open($"if (value?.GetType() != typeof({type.Name}))");
            var otherwise = "";
            foreach (var derived in type.Derived)
            {
                // With numbers 1000 and 1001 this gives "if (value is A d1000) … else if (value is
                // B d1001) … else throw". Without derived records only the throw remains. Each
                // branch is a block, so begin can be declared in every one.
                text.Open($"{otherwise}if (value is {derived.Name} d{derived.Number})");
                text.Line($"int begin = writer.Begin({derived.Number});");
                text.Line($"{derived.Codec}.Write(d{derived.Number}, ref writer);");
                text.Line("writer.End(begin);");
                text.Close();
                otherwise = "else ";
            }
            text.Line($"{otherwise}throw WireWriter.UnexpectedSubtype(value, \"{type.ShortName}\");");
            text.Close();
        }
        foreach (var member in type.Members)
            AddMemberWrite(member, text);
        text.Close();
    }

    /// <summary>
    /// Leaves out zero, false and null, except for the kinds that are written unconditionally. A
    /// field that is left out does not touch the member on reading.
    /// </summary>
    static void AddMemberWrite(WireMember member, SourceText text)
    {
        var source = $"value.{member.Name}";
        // A pattern variable in an if condition stays in scope for the rest of the method, so the
        // field number keeps these names distinct.
        var v = $"v{member.Number}";
        var type = member.Type;
        switch (type.Kind)
        {
            case WireKind.Number when type.Codec == "Bool":
                text.Line($"if ({source}) writer.Bool({member.Number}, true);");
                break;
            case WireKind.Number or WireKind.Enum:
                // For an int member Count with number 3 this gives "if (value.Count is not 0 and
                // var v3) writer.Int32(3, v3);", which reads the member only once.
                text.Line($"if ({source} is not 0 and var {v}) {ValueSource.Write(type, member.Number, v)}");
                break;
            case WireKind.TimeSpan:
                // A TimeSpan has no constant to use in a pattern, so its ticks are compared.
                text.Line($"if ({source} is var {v} && {v}.Ticks != 0) {ValueSource.Write(type, member.Number, v)}");
                break;
            case WireKind.Time:
                // Written even if it is the default value.
                text.Line(ValueSource.Write(type, member.Number, source));
                break;
            case WireKind.Value:
                // The generated code declares a variable that other members declare too, so it needs braces.
                text.Line($"{{ {ValueSource.Write(type, member.Number, source)} }}");
                break;
            case WireKind.Text or WireKind.Record or WireKind.OptionalValue:
                // The pattern also unwraps a nullable struct, so the codec receives the plain
                // value. An empty string is not null and is written.
                text.Line($"if ({source} is {{ }} {v}) {{ {ValueSource.Write(type, member.Number, v)} }}");
                break;
            default:
                // Writes one field per item, zeros included, so that no position is lost. An empty
                // collection writes nothing and looks like null to the reader.
                text.Line($"if ({source} is {{ }} {v}) foreach (var item in {v}) {{ {ValueSource.WriteItem(type, member.Number, "item")} }}");
                break;
        }
    }

    /// <summary>Adds the method that reads the members. It collects the items of arrays in lists until the end of the message.</summary>
    static void AddReader(WireClass type, SourceText text)
    {
        // An array cannot grow, so its items need a list that lives across the whole loop, as they
        // arrive in separate fields.
        var arrays = type.Members.Where(m => m.Type.Kind == WireKind.Array).ToList();
        text.Open($"internal static {type.Name} Read({type.Name} value, ref WireReader reader)");
        foreach (var member in arrays)
            text.Line($"global::System.Collections.Generic.List<{member.Type.Item!.Name}> a{member.Number} = null;");
        if (type.HasHook)
        {
            // The hook must run before any field is read, so the object is created ahead of the
            // loop.
            text.Line($"value ??= new {type.Name}();");
            text.Line("value.OnDeserializing();");
        }
        text.Open("while (true)");
        text.Line("int field = reader.Next();");
        // Fields with these numbers contain derived records. The generated method Become converts the value that was read so far to the derived class.
        foreach (var derived in type.Derived)
        {
            // Comes before the line that creates a root object: the writer puts the derived part
            // first, so value is usually still null here and Become only has to create the derived
            // object. After continue, the root's members are read into that same object.
            text.Open($"if (field == {derived.Number})");
            text.Line("int outer = reader.Enter();");
            text.Line($"value = {derived.Codec}.Read(Become{derived.Number}(value, ref reader), ref reader);");
            text.Line("reader.Leave(outer);");
            text.Line("continue;");
            text.Close();
        }
        if (!type.IsStruct)
            text.Line($"value ??= new {type.Name}();");
        text.Open("switch (field)");
        text.Open("case 0:");
        // A list that is still null means no items came, and the array in value is left as it was.
        foreach (var member in arrays)
            text.Line($"if (a{member.Number} != null) value.{member.Name} = WireReader.Append(value.{member.Name}, a{member.Number});");
        text.Line("return value;");
        text.Close();
        foreach (var member in type.Members)
        {
            // Each case gets its own block, because several of them declare items, run or outer.
            text.Open($"case {member.Number}:");
            AddMemberRead(member, text);
            text.Line("break;");
            text.Close();
        }
        // Skipping unknown numbers lets this reader accept messages with fields that the class
        // does not have.
        text.Line("default: reader.Skip(); break;");
        text.Close();
        text.Close();
        text.Close();
    }

    static void AddMemberRead(WireMember member, SourceText text)
    {
        var target = $"value.{member.Name}";
        var type = member.Type;
        switch (type.Kind)
        {
            case WireKind.List or WireKind.Set:
                // Keeps an existing collection and adds to it, since each field brings only some
                // of the items.
                text.Line($"var items = {target} ??= new {type.Name}();");
                ValueSource.AddItemsRead(type.Item!, "items", text);
                break;
            case WireKind.Array:
                // AddReader declares this list, and copies it to the array at the end of the message.
                text.Line($"var items = a{member.Number} ??= new();");
                ValueSource.AddItemsRead(type.Item!, "items", text);
                break;
            case WireKind.Map:
                text.Line($"var items = {target} ??= new {type.Name}();");
                text.Line("int outer = reader.Enter();");
                text.Line($"var entry = {type.Codec}.Read(default, ref reader);");
                text.Line("reader.Leave(outer);");
                // Only a text key can be null, and it must be caught before TryAdd. A number key
                // that is missing reads as 0.
                var noKey = type.Key!.Kind == WireKind.Text ? "entry.Key is null || " : "";
                text.Line($"if ({noKey}!items.TryAdd(entry.Key, entry.Value)) throw reader.Malformed(\"a key is missing or comes twice\");");
                break;
            default:
                // The member is both target and starting object, so a record whose field comes
                // twice is merged into one object.
                ValueSource.AddRead(type, target, current: target, text);
                break;
        }
    }

    /// <summary>Adds a method that converts a root record to a derived one, by writing it and reading its bytes.</summary>
    static void AddConversion(WireClass root, WireDerived derived, SourceText text)
    {
        text.Open($"private static {derived.Name} Become{derived.Number}({root.Name} value, ref WireReader reader)");
        // A second field for the same derived record ends here and continues with the same object.
        text.Line($"if (value is {derived.Name} same) return same;");
        text.Line($"var derived = new {derived.Name}();");
        text.Line("if (value == null) return derived;");
        // The value is not of the wanted class, so anything but a plain root object was already
        // converted to a different derived record.
        text.Line($"if (value.GetType() != typeof({root.Name})) throw reader.Malformed(\"two derived records in one\");");
        text.Line("var stream = new ByteStream();");
        text.Line("var writer = new WireWriter(stream);");
        text.Line("Write(value, ref writer);");
        text.Line("writer.Finish();");
        text.Line("var copy = new WireReader(stream.Written);");
        // The root's Read fills the object it is given, so derived receives the root's members and
        // the returned reference is not needed.
        text.Line("Read(derived, ref copy);");
        text.Line("return derived;");
        text.Close();
    }
}
