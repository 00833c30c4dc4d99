namespace VYRShareLib;

/// <summary>A pool of lists, so that path searches allocate nothing. Any thread may use it.</summary>
public static class ListPool<T>
{
    /// <summary>Greatest number of free lists that <see cref="Claim(int)"/> checks.</summary>
    const int MaxSearched = 8;

    static readonly List<List<T>> pool = [];
    static readonly HashSet<List<T>> inPool = [];

    /// <summary>Numbers of claims and releases.</summary>
    public static int _PoppedCnt, _PushedCnt;

    public static List<T> Claim()
    {
        lock (pool)
        {
            _PoppedCnt++;
            return pool.Count == 0 ? [] : Take(pool.Count - 1);
        }
    }

    /// <summary>Returns a free list with at least this capacity, or else enlarges the largest one that it checks.</summary>
    [PublicAPI]
    public static List<T> Claim(int capacity)
    {
        lock (pool)
        {
            _PoppedCnt++;
            var largest = -1;
            for (var i = pool.Count - 1; i >= 0 && i >= pool.Count - MaxSearched; i--)
            {
                if (pool[i].Capacity >= capacity)
                    return Take(i);
                if (largest < 0 || pool[i].Capacity > pool[largest].Capacity)
                    largest = i;
            }
            if (largest < 0)
                return new List<T>(capacity);
            var list = Take(largest);
            list.Capacity = capacity;
            return list;
        }
    }

    public static void Release(List<T> list)
    {
        list.Clear();
        lock (pool)
        {
            if (!inPool.Add(list))
                throw new InvalidOperationException("You are trying to pool a list twice. Please make sure that you only pool it once.");
            pool.Add(list);
            _PushedCnt++;
        }
    }

    static List<T> Take(int index)
    {
        var list = pool[index];
        pool[index] = pool[^1];
        pool.RemoveAt(pool.Count - 1);
        inPool.Remove(list);
        return list;
    }
}
