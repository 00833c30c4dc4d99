/*
 * Stands in for the advertising and community services on a desktop. A placement's RequestContent
 * puts it into a queue shared with this component, and EachFrame answers it with RequestFailed, so
 * callers get a reply as from a real service. EachFrame also raises Connected once. The
 * community's home page and picture posts go to QWAccountDesktop.Pages and do nothing while that
 * is null.
 */
using Engine;

namespace VYRClient;

/// <summary>Replaces the offer wall and the community on computers. Requests for advertisements always fail.</summary>
public sealed class DesktopServices : Component, IEachFrame, IOfferwall, ICommunity
{
    readonly Queue<IPlacement> _requested = [];
    bool _isConnected;

    public event Action? Connected;
    public event Action<IPlacement, string>? RequestFailed;
    /// <summary>
    /// Placements here have no content, so these events are not raised and their handlers are not
    /// kept.
    /// </summary>
    public event Action<IPlacement>? ContentReady { add { } remove { } }
    public event Action<IPlacement>? ContentDismissed { add { } remove { } }

    public IPlacement CreatePlacement(string name) => new EmptyPlacement(name, _requested);
    public void TrackEvent(string category, string name, long value) => Log.Info($"Event {category}: {name}");
    public void ShowHome() => QWAccountDesktop.Pages?.ShowNews("Hud_Notice");

    public void SetUserId(string id) { }
    public void SetUserLevel(int level) { }
    public void SetUserFriendCount(int count) { }
    public void SetUserCohortVariable(int number, string value) { }
    public void Init(string clientId, string clientSecret) { }
    public void SetUpWidget(bool recordsVideo, bool showsWhenClosed, bool startsLeft, int heightPercent) { }
    public void ShowWidget(bool isShown) { }
    public void RequestProfile() { }
    public void PostPicture(string file) => QWAccountDesktop.Pages?.TellNotOffered();

    void IEachFrame.EachFrame()
    {
        // Handles only the requests queued so far. Requests that a RequestFailed handler adds wait for the next frame.
        for (var left = _requested.Count; left > 0; left--)
        {
            var placement = _requested.Dequeue();
            RequestFailed?.Invoke(placement, "No advertising on this platform");
        }
        // Without a handler for Connected this tries again in the next frame, so a late subscriber
        // still gets the event.
        if (_isConnected || Connected is null)
            return;
        // Set before the call, so that a handler that throws does not get the event again.
        _isConnected = true;
        Connected();
    }

    sealed record EmptyPlacement(string Name, Queue<IPlacement> Requested) : IPlacement
    {
        public bool IsContentReady => false;
        public bool IsContentAvailable => false;

        /// <summary>
        /// Queues the request instead of failing at once, so the caller finishes its own work
        /// before RequestFailed runs. Two requests for one placement give two failures.
        /// </summary>
        public void RequestContent() => Requested.Enqueue(this);
        public void ShowContent() { }
    }
}
