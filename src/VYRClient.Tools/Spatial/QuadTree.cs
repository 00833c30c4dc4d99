using System.Numerics;
using Engine;

namespace VYRClient.EffectSystem;

/// <summary>Packs and reads node keys, which hold the depth and the path from the root.</summary>
public class QuadTree
{
    public const int indexMask = 0x3FFF, depthShift = 14, depthMask = 0x1C000, leafMask = 0x20000, dirShift = 18, infoMask = 0x3FFFF, dirMask = ~infoMask;
    public const int DeepestTree = 7;

    public static readonly Vector3[] TreeDirection = [new(-1, 0, -1), new(1, 0, -1), new(-1, 0, 1), new(1, 0, 1)];
    public static readonly Vector3[] QuadDirection = [new(-1, 0, 0), new(0, 0, 1), new(1, 0, 0), new(0, 0, -1)];

    /// <summary>Returns the key of a child, from the key and depth of its parent.</summary>
    public static int GetBinaryIndex(int rootIndex, int depth, eTreeDirection dir)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual(depth, DeepestTree);
        return GetDirIndex(rootIndex) | (int)dir << (dirShift + 2 * depth) | (depth + 1) << depthShift;
    }

    /// <summary>Returns the node's quadrant within its ancestor at <paramref name="depth"/>. The root has depth 0.</summary>
    [PublicAPI] public static eTreeDirection GetDirection(int index, int depth) => (eTreeDirection)(index >> (dirShift + 2 * depth) & 3);

    public static int GetDirIndex(int index) => index & dirMask;
    [PublicAPI] public static int GetIndex(int index) => index & indexMask;
    [PublicAPI] public static int GetDepth(int index) => (index & depthMask) >> depthShift;
    [PublicAPI] public static bool IsLeaf(int index) => (index & leafMask) != 0;
    [PublicAPI] public static bool GetBit(int index, int bitNumber) => (index & 1 << bitNumber) != 0;
}

/// <summary>Stores entities by their ground position, each in all leaves that it touches.</summary>
public class QuadTree<T> : QuadTree where T : iEntity
{
    /// <summary>Every node but the root, by its key.</summary>
    public readonly Dictionary<int, QuadTreeNode<T>> sNodeDic = [];
    public QuadTreeNode<T>? node;
    public int maxDepth;

    QuadTreeNode<T> Root => node ?? throw new InvalidOperationException("The tree has not been built");

    /// <summary>Empties the tree and lets it cover x and z from 0 to <paramref name="size"/>.</summary>
    public void BuildQuadTree(int size, int depth)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(depth, DeepestTree);
        sNodeDic.Clear();
        maxDepth = depth;
        (node ??= new QuadTreeNode<T>()).BuildNode(size, this);
    }

    public virtual bool AddEntity(T entity) => Root.AddEntity(entity);
    public virtual bool RemoveEntity(T entity) => Root.RemoveEntity(entity);

    /// <summary>Lists the entities of all leaves. An entity that lies in several leaves is listed several times.</summary>
    [PublicAPI]
    public virtual void GetEntitys(List<T> entityList)
    {
        entityList.Clear();
        Root.GetEntitys(entityList);
    }

    /// <summary>Lists the entities in and near the rectangle. An entity may be listed several times.</summary>
    public virtual void GetEntitys(Rect bounds, List<T> entityList)
    {
        entityList.Clear();
        Root.GetEntitys(bounds, entityList);
    }

    [PublicAPI]
    public virtual void GetNodes(Rect bounds, List<QuadTreeNode<T>> nodeList)
    {
        nodeList.Clear();
        Root.GetNodes(bounds, nodeList);
    }

    /// <summary>Despite its name, returns the bitwise AND of the nodes' depth bits.</summary>
    [PublicAPI] public int GetParentNodeIndex(T entity) => entity.mNodeIndexList.Count == 0 ? 0 : entity.mNodeIndexList.Aggregate(depthMask, static (shared, key) => shared & key);

    public void DrawDebug() => node?.DrawDebug();
}
