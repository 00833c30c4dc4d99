namespace Engine;

/// <summary>
/// The components that run in one step of the frame, by order number. Removing one leaves a hole, so that the indices
/// of a running loop stay valid; holes are closed between frames.
/// </summary>
sealed class StepList(int kind)
{
    sealed class Rank(int order)
    {
        public readonly int Order = order;
        public readonly List<Component?> Members = [];
        public bool HasHoles;
    }

    readonly List<Rank> _ranks = [];

    public void Add(Component component, int order)
    {
        var at = 0;
        while (at < _ranks.Count && _ranks[at].Order < order)
            at++;
        if (at == _ranks.Count || _ranks[at].Order != order)
            _ranks.Insert(at, new Rank(order));
        component.Slots[kind] = _ranks[at].Members.Count;
        _ranks[at].Members.Add(component);
    }

    public void Remove(Component component, int order)
    {
        var slot = component.Slots[kind];
        if (slot < 0)
            return;
        component.Slots[kind] = -1;
        foreach (var rank in _ranks)
        {
            if (rank.Order != order)
                continue;
            rank.Members[slot] = null;
            rank.HasHoles = true;
        }
    }

    public void Run(Action<Component> step)
    {
        for (var r = 0; r < _ranks.Count; r++)
        {
            var rank = _ranks[r];
            // Components that are added during the loop wait for the next frame.
            var count = rank.Members.Count;
            for (var i = 0; i < count && !FrameLoop.IsQuitting; i++)
            {
                var component = rank.Members[i];
                if (component is null || !component.IsStarted)
                    continue;
                try { step(component); }
                catch (Exception error) { Log.Exception(error, component); }
            }
            // Finds this rank again, because an added component may have inserted another one before it.
            while (_ranks[r] != rank)
                r++;
        }
    }

    public void CloseHoles()
    {
        foreach (var rank in _ranks)
        {
            if (!rank.HasHoles)
                continue;
            rank.HasHoles = false;
            var to = 0;
            for (var from = 0; from < rank.Members.Count; from++)
            {
                var component = rank.Members[from];
                if (component is null)
                    continue;
                if (from != to)
                {
                    component.Slots[kind] = to;
                    rank.Members[to] = component;
                }
                to++;
            }
            rank.Members.RemoveRange(to, rank.Members.Count - to);
        }
    }
}
