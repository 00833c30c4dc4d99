using Engine;

namespace M;

/// <summary>Runs a web request until it succeeds or fails.</summary>
public class MRoutineWWW(string url) : MRoutine
{
    public enum WWWType { NONE, POST_ONLY, POST_HEADER, FORM }

    readonly string _url = url;
    readonly byte[] _postData = [];
    readonly WWWType _wwwType;
    WebRequest? _www;
    KeyValuePair<string, string>[] _form = [];
    Dictionary<string, string>? _headers;

    public MRoutineWWW(string url, byte[] postData) : this(url)
    {
        _postData = postData;
        _wwwType = WWWType.POST_ONLY;
    }
    public MRoutineWWW(string url, byte[] postData, Dictionary<string, string> headers) : this(url, postData)
    {
        _headers = headers;
        _wwwType = WWWType.POST_HEADER;
    }
    public MRoutineWWW(string url, KeyValuePair<string, string>[] form) : this(url)
    {
        _form = form;
        _wwwType = WWWType.FORM;
    }
    public MRoutineWWW(WebRequest www) : this(www.Address) => _www = www;

    public WebRequest? www => _www;

    public override bool Step()
    {
        if (state != ROUTINE_STATE.PROCESSING)
            return !IsDone;
        _www ??= _wwwType switch
        {
            WWWType.NONE => WebRequest.Get(_url),
            WWWType.FORM => WebRequest.Post(_url, _form),
            _ => WebRequest.Post(_url, _postData, _headers),
        };
        return ContinueUnless(_www.IsDone);
    }

    public override void Dispose()
    {
        base.Dispose();
        // Disposes the request. base.Dispose only does this for a running routine.
        StopAdditional();
        _form = [];
        _headers = null;
    }

    protected override void StopAdditional()
    {
        _www?.Dispose();
        _www = null;
    }
}
