@dotnet run --project "%~dp0src\Game" --property:RunAnalyzers=false -- %*
