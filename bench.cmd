@echo off
rem Measures the game: see the file "bench".
cd /d "%~dp0" && dotnet run -c Release --project src\Bench -- %*
