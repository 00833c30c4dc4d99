namespace VYRShareLib;

/// <summary>Marks a record from a table file as changed, so that it is serialized again. Its parents are marked with it.</summary>
public sealed class DirtyFlag
{
    /// <summary>Nesting depth that only damaged files exceed.</summary>
    const int MaxDepth = 64;

    readonly DirtyFlag? parent;
    readonly int depth;

    public DirtyFlag()
    {
    }

    public DirtyFlag(DirtyFlag parent)
    {
        this.parent = parent;
        depth = parent.depth + 1;
        if (depth > MaxDepth)
            throw new InvalidDataException("Table records are nested too deeply.");
    }

    public bool IsChanged { get; private set; }

    public void Mark()
    {
        for (var mark = this; mark is { IsChanged: false }; mark = mark.parent)
            mark.IsChanged = true;
    }
}
