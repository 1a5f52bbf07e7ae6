@echo off
rem Starts the game, and builds it first when something has changed.
rem   play [--profile NAME] [--server URL] [LINK]
cd /d "%~dp0"

rem A new commit makes a new version, even if it leaves the code alone.
set commits=play.cmd
for /f "delims=" %%f in ('git rev-parse --git-path logs/HEAD 2^>nul') do if exist "%%f" set commits=%%f

:look
set game=out\none
for /f %%d in ('dir /b /ad /on out\game-* 2^>nul') do set game=out\%%d\Rosette.exe
powershell -NoProfile -Command "if (!(Test-Path $env:game) -or ($(Get-Item *.props, $env:commits; Get-ChildItem src -Recurse -File) | Where-Object { $_.FullName -notmatch '\\(bin|obj)\\' -and $_.LastWriteTime -gt (Get-Item $env:game).LastWriteTime } | Select-Object -First 1)) { exit 1 }"
if not errorlevel 1 goto start

dotnet --version >nul 2>&1 || (echo Rosette needs the .NET 10 SDK: https://dotnet.microsoft.com/download & pause & exit /b 1)
echo Building the game ...

rem Where .NET runs for the first time, it would greet at length, report on its use and install a certificate.
set DOTNET_NOLOGO=1
set DOTNET_CLI_TELEMETRY_OPTOUT=1
set DOTNET_GENERATE_ASPNET_CERTIFICATE=0
set DOTNET_SKIP_WORKLOAD_INTEGRITY_CHECK=1

rem Two builds at once take each other's files. So a second start waits for the first, and looks again. Windows frees the lock of a
rem build that is killed.
powershell -NoProfile -Command ^
    "$lock = New-Object Threading.Mutex $false, 'Rosette build';" ^
    "try { while (!$lock.WaitOne(200)) { $waited = $true } } catch { }; if ($waited) { exit 2 };" ^
    "Remove-Item out\next* -Recurse -ErrorAction Ignore;" ^
    "dotnet publish src\Desktop --use-current-runtime '-p:Standalone=false' -o out\next -v quiet '-clp:ErrorsOnly';" ^
    "if ($LASTEXITCODE) { exit 1 };" ^
    "(Get-Item out\next\Rosette.exe).LastWriteTime = Get-Date; Rename-Item out\next ('game-' + (Get-Date -Format yyyyMMdd-HHmmss))"
if %errorlevel%==2 goto look
if not %errorlevel%==0 (pause & exit /b 1)
for /f %%d in ('dir /b /ad /on out\game-*') do set game=out\%%d\Rosette.exe

rem Beside the last ones, and all from which a game still runs: it loads some of its files late. Windows keeps only its program.
for /f "skip=3" %%d in ('dir /b /ad /o-n out\game* 2^>nul') do (
    del out\%%d\Rosette.exe >nul 2>&1
    if not exist out\%%d\Rosette.exe rmdir /s /q out\%%d
)

:start
rem Without this the game finds .NET only where its installer puts it. "10.0.100 [C:\own\sdk]" tells the folder.
for /f "tokens=2 delims=[]" %%d in ('dotnet --list-sdks 2^>nul') do set DOTNET_ROOT=%%~dpd
%game% %* || pause
