using VYRShareLib;

namespace VYRClient;

public partial class NetworkManager
{
    /// <summary>Runs hooks (callbacks) after messages were sent or handled.</summary>
    /// <param name="immediatelyClearHookListToPool">true to return a list of hooks to the pool as soon as it is empty, false to keep it</param>
    /// <param name="checkerIsActivePacket">returns whether a message id has a handler; null for hooks on sent messages, which need none</param>
    public class PacketHookSubject(bool immediatelyClearHookListToPool, Predicate<ushort>? checkerIsActivePacket)
    {
        const int PoolSize = 5;

        readonly bool _immediatelyClearHookListToPool = immediatelyClearHookListToPool;
        readonly Predicate<ushort>? _checkerIsActivePacket = checkerIsActivePacket;
        readonly Dictionary<ushort, List<PacketHook>> _hookDic = [];
        /// <summary>Hooks on messages that have no handler at present.</summary>
        readonly Dictionary<ushort, List<PacketHook>> _inactiveHookDic = [];
        readonly EngineObjectPool<PacketHook> _hookPool = new(PoolSize, onPush: hook => hook.Init());
        readonly EngineObjectPool<List<PacketHook>> _hookListPool = new(PoolSize);
        readonly Lock _hookDicLock = new();

        /// <summary>Id of the message whose hooks are running, 0 for none.</summary>
        ushort _packetTypeOnPacket;

        public bool IsActivePacketType(ushort type) => _checkerIsActivePacket is null || _checkerIsActivePacket(type);

        public Dictionary<ushort, List<PacketHook>> GetHookDic(ushort type) => IsActivePacketType(type) ? _hookDic : _inactiveHookDic;

        public void AddHook(ushort type, PacketHook.PacketCallback? callback, PacketHook.ExtendRemoveType extendRemove)
        {
            if (callback is null)
                return;
            var isOneShot = (extendRemove & PacketHook.ExtendRemoveType.Onece) != 0;
            var hook = _hookPool.Pop();
            hook.Reset(callback, isOneShot ? PacketHook.RemoveType.AfterCallback : PacketHook.RemoveType.None, extendRemove);
            var hooks = GetHookDic(type);
            if (!hooks.TryGetValue(type, out var list))
            {
                list = _hookListPool.Pop();
                // Adds the list under a lock, because the I/O thread may be reading the dictionary.
                AddUnderLock(hooks, type, list);
            }
            list.Add(hook);
        }

        [PublicAPI]
        public void RemoveHook(ushort type, PacketHook.PacketCallback callback)
        {
            var hooks = GetHookDic(type);
            if (!hooks.TryGetValue(type, out var list))
                return;
            for (var i = list.Count - 1; i >= 0; i--)
            {
                if (list[i].HasCallback(callback))
                    RemoveNowOrAfterRun(type, list, i);
            }
            RecycleIfEmpty(type, list, hooks);
        }

        /// <summary>Removes the hooks whose callbacks are methods of <paramref name="hooker"/>.</summary>
        [PublicAPI] public void RemoveHook(object hooker) => RemoveWhere(hook => hook.onCallback?.Target == hooker, evenWhileRunning: false);

        /// <summary>Removes the hooks that have one of the given flags.</summary>
        public void OnExtendRemove(PacketHook.ExtendRemoveType flags) => RemoveWhere(hook => hook.IsExtendRemoveType(flags), evenWhileRunning: true);

        /// <summary>Runs the hooks of a sent message.</summary>
        public void OnPacket(ushort type, IPacket message)
        {
            if (_hookDic.TryGetValue(type, out var list))
                OnPacket(type, message, list);
        }

        public void OnPacket(ushort type, IPacket message, List<PacketHook>? list)
        {
            if (list is null)
                return;
            // Saves _packetTypeOnPacket, because a hook may send another message, whose hooks change the field.
            var outer = _packetTypeOnPacket;
            _packetTypeOnPacket = type;
            try
            {
                Run(message, list, list.Count);
            }
            finally
            {
                _packetTypeOnPacket = outer;
            }
            RecycleIfEmpty(type, list, _hookDic);
        }

        /// <summary>Removes one-shot hooks without running them, after the handler of their message has thrown an exception.</summary>
        public void OnFailedPacket(List<PacketHook>? list)
        {
            if (list is null)
                return;
            for (var i = list.Count - 1; i >= 0; i--)
            {
                if (list[i].IsExtendRemoveType(PacketHook.ExtendRemoveType.Onece))
                    RemoveAt(list, i);
            }
        }

        /// <summary>Gives a received message the list of its hooks. Runs on the I/O thread.</summary>
        public void BindPacketHookContainer(AsyncEvent queued)
        {
            lock (_hookDicLock)
            {
                if (_hookDic.TryGetValue(queued.Type, out var list))
                    queued.Bind(list);
            }
        }

        /// <summary>Activates the hooks on messages that have a handler, and deactivates the others.</summary>
        public void UpdatePacketActive(IReadOnlyDictionary<ushort, Action<IPacket>>? handlers)
        {
            var deactivated = _hookDic.Where(hooks => !HasHandler(hooks.Key)).Select(ToContainer).ToList();
            var activated = _inactiveHookDic.Where(hooks => HasHandler(hooks.Key)).Select(ToContainer).ToList();
            foreach (var (type, list) in deactivated)
            {
                RemoveUnderLock(_hookDic, type);
                // Adds the list without a lock, because the I/O thread does not use _inactiveHookDic.
                _inactiveHookDic.Add(type, list);
            }
            foreach (var (type, list) in activated)
            {
                _inactiveHookDic.Remove(type);
                AddUnderLock(_hookDic, type, list);
            }

            bool HasHandler(ushort type) => handlers?.ContainsKey(type) == true;
            static HookContainer ToContainer(KeyValuePair<ushort, List<PacketHook>> hooks) => new(hooks.Key, hooks.Value);
        }

        /// <summary>Returns an empty list to the pool, unless hooks on its message are running.</summary>
        public void TryClearActiveHookListEmpty(ushort type, List<PacketHook> list, Dictionary<ushort, List<PacketHook>> hooks)
        {
            var isRunning = type == _packetTypeOnPacket;
            if (list.Count > 0 || isRunning)
                return;
            var isRemoved = RemoveUnderLock(hooks, type);
            if (isRemoved)
                _hookListPool.Push(list);
        }

        /// <summary>Runs at most <paramref name="count"/> hooks, because callbacks may add more.</summary>
        void Run(IPacket message, List<PacketHook> list, int count)
        {
            for (var at = 0; count > 0 && at < list.Count; count--)
            {
                var hook = list[at];
                if (!hook.IsRemoveType(PacketHook.RemoveType.BeforeCallback))
                {
                    try
                    {
                        hook.onCallback?.Invoke(message);
                    }
                    catch (Exception error)
                    {
                        ThrottledErrorLog.Write($"A hook on message {message.PacketType}", error);
                    }
                }
                // Finds the hook again, because the callback may have removed hooks from the list.
                var indexNow = list.IndexOf(hook);
                // Continues at the same index if the hook was removed during its callback.
                if (indexNow < 0)
                    continue;
                at = indexNow;
                if (hook.removeType != PacketHook.RemoveType.None)
                    RemoveAt(list, at);
                else
                    at++;
            }
        }

        /// <summary>Removes a hook, or only marks it if hooks on its message are running.</summary>
        void RemoveNowOrAfterRun(ushort type, List<PacketHook> list, int at)
        {
            // Only marks the hook if Run is using the list. Run skips marked hooks, then removes them.
            if (type == _packetTypeOnPacket)
                list[at].SetRemoveType(PacketHook.RemoveType.BeforeCallback | PacketHook.RemoveType.AfterCallback);
            else
                RemoveAt(list, at);
        }

        /// <param name="evenWhileRunning">true to remove hooks immediately, false to leave this to <see cref="Run"/> while it is iterating over their list</param>
        void RemoveWhere(Predicate<PacketHook> matches, bool evenWhileRunning)
        {
            foreach (var hooks in new[] { _hookDic, _inactiveHookDic })
            {
                foreach (var (type, list) in hooks.ToArray())
                {
                    for (var i = list.Count - 1; i >= 0; i--)
                    {
                        if (!matches(list[i]))
                            continue;
                        if (evenWhileRunning)
                            RemoveAt(list, i);
                        else
                            RemoveNowOrAfterRun(type, list, i);
                    }
                    RecycleIfEmpty(type, list, hooks);
                }
            }
        }

        /// <summary>Returns an empty list to the pool if <see cref="_immediatelyClearHookListToPool"/> is set.</summary>
        void RecycleIfEmpty(ushort type, List<PacketHook> list, Dictionary<ushort, List<PacketHook>> hooks)
        {
            if (_immediatelyClearHookListToPool)
                TryClearActiveHookListEmpty(type, list, hooks);
        }

        void RemoveAt(List<PacketHook> list, int at)
        {
            _hookPool.Push(list[at]);
            list.RemoveAt(at);
        }

        void AddUnderLock(Dictionary<ushort, List<PacketHook>> hooks, ushort type, List<PacketHook> list)
        {
            lock (_hookDicLock)
                hooks.Add(type, list);
        }

        bool RemoveUnderLock(Dictionary<ushort, List<PacketHook>> hooks, ushort type)
        {
            lock (_hookDicLock)
                return hooks.Remove(type);
        }

        readonly record struct HookContainer(ushort packetType, List<PacketHook> hookList);
    }
}
