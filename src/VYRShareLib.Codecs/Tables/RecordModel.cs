namespace VYRShareLib.Codecs.Tables;

/// <summary>How a reader stores a member.</summary>
public enum Storage
{
    /// <summary>Decoded from the file's bytes at each access, and written in place.</summary>
    Fixed,

    /// <summary>Decoded at the first access, then cached.</summary>
    Cached,

    /// <summary>A record with its own reader, which is created together with its parent.</summary>
    Nested,
}

public sealed record MemberModel(int Index, string Name, string Type, Storage Storage, int Width);

/// <summary>A member that only JSON sources set.</summary>
public sealed record PlainMemberModel(string Name, string Type);

/// <summary>A member with ids of rows in another table. <see cref="Target"/> is a record and its member, as "Record.member"; <see cref="Place"/> is the error to report if it does not exist.</summary>
public sealed record ReferenceModel(string Name, string Target, Mistake Place);

/// <summary>A type that needs a formatter, and the expression that creates it. For an enumeration, a formatter class is generated as well.</summary>
public sealed record FormatterModel(string Type, string Creation, string EnumName, bool IsKey);

public sealed record UnionModel(string KeyName, string KeyType, EquatableArray<string> Members);

public sealed record RecordModel(
    string Namespace,
    string Type,
    string FlatName,
    string Accessibility,
    bool IsStruct,
    bool IsAbstract,
    UnionModel? Union,
    string? IgnoredKey,
    EquatableArray<MemberModel> Members,
    EquatableArray<PlainMemberModel> PlainMembers,
    EquatableArray<ReferenceModel> References,
    EquatableArray<FormatterModel> Formatters,
    EquatableArray<Mistake> Mistakes)
{
    /// <summary>Highest index of a member. It is 0 for a record without members, whose offset table has one empty entry.</summary>
    public int LastIndex
    {
        get
        {
            var last = 0;
            foreach (var member in Members)
                last = Math.Max(last, member.Index);
            return last;
        }
    }
}
