namespace Builder;

sealed class FfmpegException(string message) : Exception(message);
