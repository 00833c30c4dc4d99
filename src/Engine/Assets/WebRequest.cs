using System.Net.NetworkInformation;

namespace Engine;

/// <summary>Fetches an address in the background; its state is read on the main thread. A routine can wait for it.</summary>
public sealed class WebRequest : IWaitable
{
    static readonly HttpClient Client = new(new SocketsHttpHandler { PooledConnectionLifetime = TimeSpan.FromMinutes(5), ConnectTimeout = TimeSpan.FromSeconds(20) })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    readonly CancellationTokenSource _stop = new();
    readonly string? _file;
    long _received;
    volatile bool _done;

    public string Address { get; }
    public bool IsDone => _done;
    /// <summary>What went wrong, or null.</summary>
    public string? Error { get; private set; }
    public int StatusCode { get; private set; }
    /// <summary>What the server says the whole is long, or -1.</summary>
    public long Length { get; private set; } = -1;
    public long Received => Interlocked.Read(ref _received);
    public float Progress => _done ? 1 : Length > 0 ? Math.Min(1, (float)Received / Length) : 0;
    public byte[] Bytes { get; private set; } = [];

    public static bool IsNetworkReachable => NetworkInterface.GetIsNetworkAvailable();

    WebRequest(string address, string? file)
    {
        Address = address;
        _file = file;
    }

    public static WebRequest Get(string address) => new WebRequest(address, null).Begin(HttpMethod.Get);

    /// <summary>Asks for the headers only, to learn the length.</summary>
    public static WebRequest Head(string address) => new WebRequest(address, null).Begin(HttpMethod.Head);

    /// <summary>Writes what arrives to a file, which appears under its name only when it is whole.</summary>
    public static WebRequest ToFile(string address, string file) => new WebRequest(address, file).Begin(HttpMethod.Get);

    public void Stop() => _stop.Cancel();

    WebRequest Begin(HttpMethod method)
    {
        Task.Run(() => Run(method));
        return this;
    }

    async Task Run(HttpMethod method)
    {
        try
        {
            using var request = new HttpRequestMessage(method, Address);
            using var response = await Client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, _stop.Token).ConfigureAwait(false);
            StatusCode = (int)response.StatusCode;
            Length = response.Content.Headers.ContentLength ?? -1;
            if (!response.IsSuccessStatusCode) Error = $"{StatusCode} {response.ReasonPhrase}";
            else if (method == HttpMethod.Get) await Receive(response.Content).ConfigureAwait(false);
        }
        catch (OperationCanceledException) { Error = "stopped"; }
        catch (Exception error) when (error is HttpRequestException or IOException or UnauthorizedAccessException or InvalidOperationException or NotSupportedException or UriFormatException)
        {
            Error = error.Message;
        }
        finally { _done = true; }
    }

    async Task Receive(HttpContent content)
    {
        using var from = await content.ReadAsStreamAsync(_stop.Token).ConfigureAwait(false);
        if (_file is null)
        {
            using var memory = new MemoryStream();
            await Copy(from, memory).ConfigureAwait(false);
            Bytes = memory.ToArray();
            return;
        }
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(_file))!);
        var part = _file + ".part";
        try
        {
            using (var file = File.Create(part)) await Copy(from, file).ConfigureAwait(false);
            File.Move(part, _file, true);
        }
        finally { File.Delete(part); }
    }

    async Task Copy(Stream from, Stream to)
    {
        var buffer = new byte[81920];
        int count;
        while ((count = await from.ReadAsync(buffer, _stop.Token).ConfigureAwait(false)) > 0)
        {
            await to.WriteAsync(buffer.AsMemory(0, count), _stop.Token).ConfigureAwait(false);
            Interlocked.Add(ref _received, count);
        }
        if (Length >= 0 && Received != Length) throw new IOException($"{Received} of {Length} bytes arrived");
    }
}
