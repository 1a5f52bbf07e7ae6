@echo off
rem Builds everything and runs all tests, two of them in a real window. Closes with "N passed, N failed".
setlocal enabledelayedexpansion
cd /d "%~dp0"
dotnet --version >nul 2>&1 || (echo Rosette needs the .NET 10 SDK: https://dotnet.microsoft.com/download & exit /b 1)

set log=%TEMP%\rosette-test-%RANDOM%.log
set passed=0
set failed=1
dotnet restore -v quiet -clp:ErrorsOnly || goto end
dotnet build --no-restore -v quiet -clp:ErrorsOnly -p:TreatWarningsAsErrors=true -p:IntermediateOutputPath=obj/strict/ || goto end
dotnet run --project tests --no-build -- -noColor %* > "%log%"
type "%log%"

rem "Total: 191, Errors: 0, Failed: 2, Skipped: 0, Not Run: 3": without such a line the tests have broken off.
for /f "tokens=3,5,7,9,12 delims=:, " %%a in ('findstr /c:"Total: " "%log%"') do (
    set /a failed=%%b+%%c
    set /a passed=%%a-!failed!-%%d-%%e
)
del "%log%"

:end
echo %passed% passed, %failed% failed
if not %failed%==0 exit /b 1
