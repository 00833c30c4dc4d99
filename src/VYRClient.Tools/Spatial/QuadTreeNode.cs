using System.Numerics;
using Engine;

namespace VYRClient.EffectSystem;

/// <summary>One square cell of a <see cref="QuadTree{T}"/>. Its rectangle's y is the world's z.</summary>
public class QuadTreeNode<T> where T : iEntity
{
    public QuadTree<T>? mTree;
    public Vector3 mPos;
    public float mSize;
    public int mDepth, mIndex;
    public eTreeDirection mDir = eTreeDirection.__MAX__;
    public QuadTreeNode<T>? mParentsNode;
    public QuadTreeNode<T>[]? mSubNode;
    public readonly List<T> mEntityList = [];

    public Rect mBounds => new(mPos.X - mSize / 2, mPos.Z - mSize / 2, mSize, mSize);
    public bool IsEntity => mEntityList.Count > 0;
    public bool IsLeaf => mDepth >= mTree?.maxDepth;

    public static Vector3 GetTreeDirection(eTreeDirection dir) => QuadTree.TreeDirection.ElementAtOrDefault((int)dir);

    /// <summary>Whether two rectangles overlap or touch.</summary>
    public static bool Intersect(Rect rect1, Rect rect2) => rect1.Right >= rect2.X && rect1.X <= rect2.Right && rect1.Bottom >= rect2.Y && rect1.Y <= rect2.Bottom;

    [PublicAPI] public QuadTreeNode<T>? GetRootNode() => mTree?.node;
    [PublicAPI] public eTreeDirection GetIndexFromPositon(Vector3 pos) => (eTreeDirection)((pos.X > mPos.X ? 1 : 0) | (pos.Z > mPos.Z ? 2 : 0));

    /// <summary>Makes this node the empty root of a tree.</summary>
    public void BuildNode(float size, QuadTree<T> quadTree)
    {
        mTree = quadTree;
        mSize = size;
        mPos = new Vector3(size / 2);
        mSubNode = null;
        mEntityList.Clear();
    }

    public virtual bool AddEntity(T entity)
    {
        if (!entity.Intersect(mBounds))
            return false;
        if (!IsLeaf)
            mSubNode ??= BuildSubNode();
        var isTaken = false;
        foreach (var child in mSubNode ?? [])
            isTaken |= child.AddEntity(entity);
        if (isTaken)
            return true;
        entity.mNodeIndexList.Add(mIndex);
        mEntityList.Add(entity);
        return true;
    }

    public virtual bool RemoveEntity(T entity)
    {
        if (mEntityList.Remove(entity))
        {
            entity.mNodeIndexList.Remove(mIndex);
            var isEmpty = !IsEntity;
            if (isEmpty)
                TryRemoveNode();
            return true;
        }
        var isRemoved = false;
        foreach (var child in mSubNode ?? [])
        {
            if (child.RemoveEntity(entity))
                isRemoved = true;
        }
        return isRemoved;
    }

    [PublicAPI]
    public virtual void GetEntitys(List<T> list)
    {
        list.AddRange(mEntityList);
        foreach (var child in mSubNode ?? [])
            child.GetEntitys(list);
    }

    public virtual void GetEntitys(Rect bounds, List<T> list) => Visit(bounds, list, static (node, list) => list.AddRange(node.mEntityList));
    [PublicAPI] public virtual void GetNodes(Rect bounds, List<QuadTreeNode<T>> list) => Visit(bounds, list, static (node, list) => list.Add(node));

    public bool TryRemoveNode() => TrySubRemoveNode() && TryParentsRemoveNode();

    /// <summary>Removes all descendants if they are empty. False if an entity is left.</summary>
    public bool TrySubRemoveNode()
    {
        if (mSubNode is null)
            return !IsEntity;
        // Checking an empty child also removes the child's own children.
        if (!Array.TrueForAll(mSubNode, static child => child.TrySubRemoveNode()))
            return false;
        Array.ForEach(mSubNode, static child => child.RemoveNode());
        mSubNode = null;
        return !IsEntity;
    }

    /// <summary>Removes the children of empty ancestors. False if an ancestor still holds an entity.</summary>
    public bool TryParentsRemoveNode()
    {
        for (var ancestor = mParentsNode; ancestor is not null; ancestor = ancestor.mParentsNode)
        {
            if (!ancestor.TrySubRemoveNode())
                return false;
        }
        return true;
    }

    public void DrawDebug()
    {
        DebugShapes.Color = IsEntity ? ToolColors.Red : Color.White;
        DebugShapes.WireBox(mPos, new Vector3(mSize));
        DebugShapes.Color = ToolColors.Red;
        // Marks the centre of all nodes except empty ones of the lowest level.
        if (!IsLeaf || IsEntity)
            DebugShapes.Sphere(mPos, 1);
        foreach (var entity in mEntityList)
            entity.DrawDebug();
        foreach (var child in mSubNode ?? [])
            child.DrawDebug();
    }

    QuadTreeNode<T>[] BuildSubNode() => [AddNode(eTreeDirection.BL), AddNode(eTreeDirection.BR), AddNode(eTreeDirection.TL), AddNode(eTreeDirection.TR)];

    /// <summary>Creates a child node. Its debug box has the same top as the parent's.</summary>
    QuadTreeNode<T> AddNode(eTreeDirection dir)
    {
        var child = new QuadTreeNode<T>
        {
            mTree = mTree, mParentsNode = this, mDir = dir, mDepth = mDepth + 1, mSize = mSize / 2,
            mIndex = QuadTree.GetBinaryIndex(mIndex, mDepth, dir), mPos = mPos + (GetTreeDirection(dir) + Vector3.UnitY) * (mSize / 4),
        };
        mTree!.sNodeDic.Add(child.mIndex, child);
        return child;
    }

    void RemoveNode()
    {
        mTree!.sNodeDic.Remove(mIndex);
        mTree = null;
        mParentsNode = null;
    }

    /// <summary>Calls <paramref name="take"/> for each node that touches the rectangle and has no children.</summary>
    void Visit<TList>(Rect bounds, TList list, Action<QuadTreeNode<T>, TList> take)
    {
        if (!Intersect(mBounds, bounds))
            return;
        if (mSubNode is null)
            take(this, list);
        foreach (var child in mSubNode ?? [])
            child.Visit(bounds, list, take);
    }
}
