@echo off
rem Starts the game, and builds it first when something has changed.
rem   play [--profile NAME] [--server URL] [LINK]
cd /d "%~dp0"
set game=out\none
for /f %%d in ('dir /b /ad /on out\game-* 2^>nul') do set game=out\%%d\Rosette.exe

rem Two may be started at once.
set next=out\next-%RANDOM%

rem A new commit makes a new version, even if it leaves the code alone.
set commits=play.cmd
for /f "delims=" %%f in ('git rev-parse --git-path logs/HEAD 2^>nul') do if exist "%%f" set commits=%%f

powershell -NoProfile -Command "if (!(Test-Path $env:game) -or ($(Get-Item *.props, $env:commits; Get-ChildItem src -Recurse -File) | Where-Object { $_.FullName -notmatch '\\(bin|obj)\\' -and $_.LastWriteTime -gt (Get-Item $env:game).LastWriteTime } | Select-Object -First 1)) { exit 1 }"
if errorlevel 1 (
    dotnet --version >nul 2>&1 || (echo Rosette needs the .NET 10 SDK: https://dotnet.microsoft.com/download & pause & exit /b 1)
    echo Building the game ...

    rem Where .NET runs for the first time, it would greet at length, report on its use and install a certificate.
    set DOTNET_NOLOGO=1
    set DOTNET_CLI_TELEMETRY_OPTOUT=1
    set DOTNET_GENERATE_ASPNET_CERTIFICATE=0
    set DOTNET_SKIP_WORKLOAD_INTEGRITY_CHECK=1
    dotnet publish src\Desktop --use-current-runtime -p:Standalone=false -o %next% -v quiet -clp:ErrorsOnly || (pause & exit /b 1)

    rem Beside the last ones, since a game may still run from there.
    for /f "skip=2" %%d in ('dir /b /ad /o-n out\game* 2^>nul') do rmdir /s /q out\%%d
    powershell -NoProfile -Command "(Get-Item $env:next\Rosette.exe).LastWriteTime = Get-Date; Rename-Item $env:next ('game-' + (Get-Date -Format yyyyMMdd-HHmmss))"
    for /f %%d in ('dir /b /ad /on out\game-*') do set game=out\%%d\Rosette.exe
)

rem Without this the game finds .NET only where its installer puts it. "10.0.100 [C:\own\sdk]" tells the folder.
for /f "tokens=2 delims=[]" %%d in ('dotnet --list-sdks 2^>nul') do set DOTNET_ROOT=%%~dpd
%game% %* || pause
