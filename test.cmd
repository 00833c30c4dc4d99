@dotnet test --solution "%~dp0Game.slnx" %*
