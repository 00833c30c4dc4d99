namespace VYRShareLib.Codecs.Tables;

/// <summary>How a reader serves a member.</summary>
public enum Storage
{
    /// <summary>Decoded from the file's bytes each time, written in place.</summary>
    Fixed,

    /// <summary>Decoded when first asked for, then kept.</summary>
    Cached,

    /// <summary>A record with a reader of its own, opened together with its parent.</summary>
    Nested,
}

public sealed record MemberModel(int Index, string Name, string Type, Storage Storage, int Width);

/// <summary>A member that only JSON sources fill.</summary>
public sealed record PlainMemberModel(string Name, string Type);

/// <summary>A member with ids of another table's rows: the target is a record and its member. The place is where the member stands.</summary>
public sealed record ReferenceModel(string Name, string Target, Mistake Place);

/// <summary>A type that needs a formatter, and the expression that creates it. Enumerations get a formatter class of their own.</summary>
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
    /// <summary>A record without members still has a table with one empty place.</summary>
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
