@echo off
rem Measures the game: see the file "bench".
cd /d "%~dp0" || exit /b 1
dotnet publish src\Bench --use-current-runtime -p:Standalone=false -o out\bench -v quiet -clp:ErrorsOnly 1>&2 || exit /b 1

rem It finds .NET like the game: see "play.cmd".
for /f "tokens=2 delims=[]" %%d in ('dotnet --list-sdks 2^>nul') do set DOTNET_ROOT=%%~dpd
out\bench\Rosette.Bench %*
