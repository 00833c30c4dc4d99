using Engine;

namespace VYRClient;

public partial class ResourceManager
{
    public delegate void ResourceEvent(EngineObject? resource);

    /// <summary>A cache entry for an asset that is loaded or still loading.</summary>
    public class HitCache
    {
        ResourceManager _manager = null!;
        uint hitCount;
        EngineObject? cache;
        bool isPooling;
        bool isDone;
        LinkedListNode<HitCache>? node;

        public string path { get; private set; } = "";
        /// <summary>Whether the asset is a template or model, from which instances can be created.</summary>
        public bool isGameObject { get; private set; }
        /// <summary>Whether the entry can expire, so that the cache may remove it.</summary>
        public bool isDynamicCache { get; private set; }

        /// <summary>Raised once, when loading has ended.</summary>
        public event ResourceEvent? callBack;

        public bool IsDone() => isDone;
        /// <summary>Returns the asset. Null if there is none or it was destroyed.</summary>
        public EngineObject? GetObject() => cache != null ? cache : null;
        public T? GetObject<T>() where T : EngineObject => GetObject() as T;
        [PublicAPI] public void SetPooling(bool pooling) => isPooling = pooling;

        public void InitCache()
        {
            hitCount = 0;
            path = "";
            cache = null;
            isGameObject = false;
            isPooling = false;
            isDynamicCache = false;
            isDone = false;
        }

        public void Pop() => node ??= new LinkedListNode<HitCache>(this);

        /// <summary>Removes the entry from the cache and resets it. Runs when the entry returns to its pool.</summary>
        public void Push()
        {
            if (path.Length > 0 && _manager.mHitCacheDic.TryGetValue(path, out var known) && known == this)
                _manager.mHitCacheDic.Remove(path);
            SetDynamicCache(false);
            callBack = null;
            InitCache();
        }

        public void SetCache(ResourceManager manager, string path, EngineObject? resource, bool done, bool dynamicCache = true, uint hit = 1)
        {
            _manager = manager;
            this.path = path;
            cache = resource;
            hitCount = hit;
            isDone = done;
            isGameObject = CanInstantiate(resource);
            manager.mHitCacheDic.Add(path, this);
            // If dynamicCache is true, the cache may remove the entry later.
            SetDynamicCache(dynamicCache);
        }

        /// <summary>Sets whether the entry can expire, so that the cache may remove it.</summary>
        public void SetDynamicCache(bool on)
        {
            if (isDynamicCache == on)
                return;
            isDynamicCache = on;
            if (on)
                _manager.mHitCacheList.AddLast(node!);
            else
                _manager.mHitCacheList.Remove(node!);
        }

        /// <summary>Adds <paramref name="count"/> to the entry's use count. Does nothing if the entry cannot expire.</summary>
        public void Hit(uint count = 1)
        {
            if (!isDynamicCache)
                return;
            MoveToEndOfList();
            hitCount += count;
        }

        public void Reduce()
        {
            if (hitCount > 0)
                hitCount--;
            MoveToEndOfList();
        }

        /// <summary>Reduces the use count by 1, and removes the entry from the cache if it is no longer needed.</summary>
        /// <param name="force">true to remove a loaded entry even if it is in use or an object pool needs it</param>
        /// <returns>whether the entry was removed, so that the caller must return it to its pool</returns>
        public bool Affect(bool force = false)
        {
            if (force)
                hitCount = 0;
            else if (hitCount > 0)
                hitCount--;
            if (hitCount > 0 || !isDone)
            {
                MoveToEndOfList();
                return false;
            }
            if (cache == null)
            {
                // Excludes the entry from expiry, so that a missing asset is not searched again.
                SetDynamicCache(false);
                return false;
            }
            var isNeededByPool = isGameObject && _manager.mHitObjectDic.ContainsKey(cache);
            if (isNeededByPool && !force)
            {
                MoveToEndOfList();
                return false;
            }
            // Removes the entry from mHitCacheList.
            SetDynamicCache(false);
            _manager.mHitCacheDic.Remove(path);
            return true;
        }

        /// <summary>Ends loading. Stores the asset, or null if there is none, and runs the waiting callbacks.</summary>
        public void SetObject(EngineObject? resource)
        {
            // Skips an asset that the entry already holds, because the callbacks have already run.
            if (resource != null && cache == resource)
                return;
            cache = resource;
            isDone = true;
            isGameObject = CanInstantiate(resource);
            isPooling = false;
            var waiting = callBack;
            callBack = null;
            // Runs each listener separately. Otherwise, an exception would stop the others, and their loaders would never finish.
            foreach (var listener in Delegate.EnumerateInvocationList(waiting))
            {
                try { listener(resource); }
                catch (Exception error) { ThrottledErrorLog.Write($"A listener of {path}", error); }
            }
        }

        /// <summary>Moves the entry to the end of mHitCacheList. Does nothing if the entry cannot expire, because the list does not contain it.</summary>
        void MoveToEndOfList()
        {
            if (!isDynamicCache)
                return;
            _manager.mHitCacheList.Remove(node!);
            _manager.mHitCacheList.AddLast(node!);
        }
    }

    static bool CanInstantiate(EngineObject? resource) => resource is Template or Model;
}
