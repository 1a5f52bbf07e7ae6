@echo off
rem Opens the gallery: see the file "gallery".
cd /d "%~dp0"
if "%~1"=="--sheet" (
    dotnet run --project src\Gallery -- %*
) else (
    dotnet watch --non-interactive --project src\Gallery run -- %*
)
