using System.Collections.Frozen;
using System.Net.NetworkInformation;
using System.Text;

namespace Engine;

/// <summary>Fetches an address in the background; its state is read on the main thread. A coroutine can wait for it.</summary>
public sealed class WebRequest : IWaitable, IDisposable
{
    /// <summary>Maximum length of a response in bytes, far above the largest file of the game. Without it, a response that never ends would fill the memory or the disk.</summary>
    const long MaxLength = 1 << 30;

    static readonly HttpClient Client = new(new SocketsHttpHandler
    {
        PooledConnectionLifetime = TimeSpan.FromMinutes(5), ConnectTimeout = TimeSpan.FromSeconds(20), Proxy = new SystemProxy(HttpClient.DefaultProxy),
    })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    static long _networkFoundAt = -1000;
    static bool _hasNetwork = true;
    static int _underWay;

    readonly CancellationTokenSource _stop = new();
    readonly Lock _lock = new();
    AssetBundle? _bundle;
    bool _disposed;
    long _received;
    volatile bool _done;

    public string Address { get; }
    public bool IsDone => _done;
    /// <summary>Message of the error, or null.</summary>
    public string? Error { get; private set; }
    public int StatusCode { get; private set; }
    /// <summary>Length of the content in bytes as the server reports it, or -1.</summary>
    public long Length { get; private set; } = -1;
    public long Received => Interlocked.Read(ref _received);
    public float Progress
    {
        get
        {
            if (_done)
                return 1;
            return Length > 0 ? Math.Min(1, (float)Received / Length) : 0;
        }
    }
    public byte[] Bytes { get; private set; } = [];
    public string Text => Encoding.UTF8.GetString(Bytes.AsSpan().StartsWith("\uFEFF"u8) ? Bytes.AsSpan(3) : Bytes);

    public static bool AreUnderWay => Volatile.Read(ref _underWay) > 0;

    /// <summary>Whether the device has a network.</summary>
    public static Func<bool> FindNetwork { get; set; } = FindNetworkNow;

    WebRequest(string address) => Address = address;

    public static WebRequest Get(string address) => new WebRequest(address).Begin(r => r.Run(HttpMethod.Get, r.ReceiveBytes));

    /// <summary>Sends the fields as a form.</summary>
    public static WebRequest Post(string address, params KeyValuePair<string, string>[] form)
    {
        var content = new FormUrlEncodedContent(form);
        return new WebRequest(address).Begin(r => r.Run(HttpMethod.Post, r.ReceiveBytes, content));
    }

    public static WebRequest Post(string address, byte[] body, IReadOnlyDictionary<string, string>? headers = null)
    {
        var content = new ByteArrayContent(body);
        return new WebRequest(address).Begin(r => r.Run(HttpMethod.Post, r.ReceiveBytes, content, headers));
    }

    /// <summary>Requests only the headers, to learn the length.</summary>
    public static WebRequest Head(string address) => new WebRequest(address).Begin(static r => r.Run(HttpMethod.Head, static _ => Task.CompletedTask));

    /// <summary>Deletes unfinished downloads that a killed program left in a folder.</summary>
    public static void DeletePartialDownloads(string folder)
    {
        if (!Directory.Exists(folder))
            return;
        foreach (var part in Directory.GetFiles(folder, "*.part", SearchOption.AllDirectories))
        {
            // Skips files that another running game is writing: they cannot be opened.
            try { new FileStream(part, FileMode.Open, FileAccess.Write, FileShare.None, bufferSize: 1, FileOptions.DeleteOnClose).Dispose(); }
            catch (IOException) { }
        }
    }

    /// <summary>
    /// Opens a version of a bundle from the cache, and downloads it first if needed. A download is verified completely before it is kept. If the cached
    /// file cannot be opened, the request ends without an error, and <see cref="TakeBundle"/> returns null.
    /// </summary>
    public static WebRequest Bundle(string address, string bundle, string hash, BundleCache cache) => new WebRequest(address).Begin(async r =>
    {
        var file = cache.PathOf(bundle, hash);
        if (!File.Exists(file))
            await r.Run(HttpMethod.Get, content => r.ReceiveFile(content, file, part => Accept(part, file, hash))).ConfigureAwait(false);
        if (r.Error is not null)
            return;
        var opened = AssetBundle.Open(bundle, file);
        if (opened != null)
            opened.CacheFile = file;
        r.Hold(opened, hash);
    });

    /// <summary>Whether the device has a network. Always true for addresses on this machine.</summary>
    public static bool CanReach(string address) => (Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.IsLoopback) || FindNetwork();

    /// <summary>Returns the opened bundle, or opens the received bytes as a bundle. The caller then owns the bundle.</summary>
    public AssetBundle? TakeBundle(string name)
    {
        if (!_done || Error is not null)
            return null;
        if (Bytes.Length > 0)
            return AssetBundle.Open(name, Bytes);
        lock (_lock)
        {
            var bundle = _bundle;
            _bundle = null;
            return bundle;
        }
    }

    /// <summary>Ends the transfer, and closes the bundle unless <see cref="TakeBundle"/> has returned it.</summary>
    public void Dispose()
    {
        _stop.Cancel();
        lock (_lock)
        {
            _disposed = true;
            if (_bundle != null)
                _bundle.Unload(assetsToo: false);
            _bundle = null;
        }
    }

    /// <summary>Queries the system at most once a second.</summary>
    static bool FindNetworkNow()
    {
        var now = Environment.TickCount64;
        if (now - _networkFoundAt < 1000)
            return _hasNetwork;
        _networkFoundAt = now;
        _hasNetwork = NetworkInterface.GetIsNetworkAvailable();
        return _hasNetwork;
    }

    WebRequest Begin(Func<WebRequest, Task> run)
    {
        Interlocked.Increment(ref _underWay);
        Task.Run(async () =>
        {
            try { await run(this).ConfigureAwait(false); }
            catch (Exception error) { Error ??= error.Message; }
            finally
            {
                _done = true;
                Interlocked.Decrement(ref _underWay);
            }
        });
        return this;
    }

    async Task Run(HttpMethod method, Func<HttpContent, Task> receive, HttpContent? body = null, IReadOnlyDictionary<string, string>? headers = null)
    {
        try
        {
            using var request = new HttpRequestMessage(method, Address) { Content = body };
            foreach (var (name, value) in headers ?? FrozenDictionary<string, string>.Empty)
            {
                // Adds headers such as Content-Type to the body, because the request itself refuses them.
                if (!request.Headers.TryAddWithoutValidation(name, value))
                    body?.Headers.TryAddWithoutValidation(name, value);
            }
            using var response = await Client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, _stop.Token).ConfigureAwait(false);
            StatusCode = (int)response.StatusCode;
            if (!response.IsSuccessStatusCode)
            {
                Error = $"{StatusCode} {response.ReasonPhrase}";
                return;
            }
            Length = response.Content.Headers.ContentLength ?? -1;
            await receive(response.Content).ConfigureAwait(false);
        }
        catch (OperationCanceledException) { Error = "stopped"; }
        catch (Exception error) when (error is HttpRequestException or IOException or FormatException
            or UnauthorizedAccessException or InvalidOperationException or NotSupportedException)
        {
            Error = error.Message;
        }
    }

    async Task ReceiveBytes(HttpContent content)
    {
        using var memory = new MemoryStream();
        await Copy(content, memory).ConfigureAwait(false);
        Bytes = memory.ToArray();
    }

    /// <param name="accept">Checks the temporary file, and moves it to <paramref name="path"/>.</param>
    async Task ReceiveFile(HttpContent content, string path, Action<string> accept)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        // Two requests for the same file must not write into one temporary file.
        var part = $"{path}.{Guid.NewGuid():N}.part";
        try
        {
            using (var file = File.Create(part)) await Copy(content, file).ConfigureAwait(false);
            accept(part);
        }
        finally { File.Delete(part); }
    }

    async Task Copy(HttpContent content, Stream to)
    {
        using var from = await content.ReadAsStreamAsync(_stop.Token).ConfigureAwait(false);
        var buffer = new byte[81920];
        while (true)
        {
            var count = await from.ReadAsync(buffer, _stop.Token).ConfigureAwait(false);
            if (count == 0)
                break;
            await to.WriteAsync(buffer.AsMemory(0, count), _stop.Token).ConfigureAwait(false);
            Interlocked.Add(ref _received, count);
            if (Received > MaxLength)
                throw new IOException($"The file has more than {MaxLength} bytes");
        }
        if (Length >= 0 && Received != Length)
            throw new IOException($"{Received} of {Length} bytes arrived");
    }

    /// <summary>Verifies a temporary file, and moves it to its path unless a file exists there. The caller deletes the temporary file if it remains.</summary>
    static void Accept(string part, string path, string hash)
    {
        using (var file = File.OpenRead(part)) BundleFormat.Check(file, hash);
        // Keeps a file that another request has completed, because it may be in use. `overwrite` matters only if that file appears between these two lines.
        if (!File.Exists(path))
            File.Move(part, path, overwrite: true);
    }

    void Hold(AssetBundle? bundle, string hash)
    {
        if (bundle == null)
            return;
        lock (_lock)
        {
            if (!_disposed && bundle.Hash == hash)
                _bundle = bundle;
            else
                bundle.Unload(assetsToo: false);
        }
    }
}
